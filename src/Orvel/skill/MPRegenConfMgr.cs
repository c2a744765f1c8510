namespace Orvel;

public partial class MPRegenConfMgr
{
    public float fRegenByTime;
    public float fRegenByBeHit;
}
