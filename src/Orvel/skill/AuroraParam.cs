/*
 * Carries values without logic; nOverlap starts at 1, eTarg at null.
 */
namespace Orvel;

public partial class AuroraParam
{
    public int nUstate;
    public float fUstateStr;
    public float fUstateDur;
    public float fRadius;
    public int nOverlap = 1;
    public UstateAuroraTarget? eTarg;
}
