namespace Orvel;

public partial class PlayerStateRangeMgr : Singleton<PlayerStateRangeMgr>
{
    public List<PlayerStateRange> lstRange = [];
}
