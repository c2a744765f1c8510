namespace Orvel;

public partial class PlayerRootMotionConfMgr : Singleton<PlayerRootMotionConfMgr>
{
}
