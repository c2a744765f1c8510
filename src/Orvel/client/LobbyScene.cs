namespace Orvel;

public partial class LobbyScene : GameScene
{
    public int arModelNumForType;
    public int nMaxPlayerModel = 10;
}
