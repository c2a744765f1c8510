namespace Orvel;

public partial class GameSceneModel : GameModel
{
    public string sSubModel = "";
}
