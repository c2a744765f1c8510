namespace Orvel;

public partial class RankMgr
{

    public partial class RankRangeQueryRes
    {
    }
}
