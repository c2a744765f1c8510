namespace Orvel;

public partial class MiniBattleScene : GameScene
{
}
