namespace Orvel;

public partial class PlayerActConfMgr : Singleton<PlayerActConfMgr>
{
    public int nGroupID;
}
