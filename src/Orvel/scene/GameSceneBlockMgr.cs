namespace Orvel;

public partial class GameSceneBlockMgr
{
}
