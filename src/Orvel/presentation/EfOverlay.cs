/*
 * Adds to an effect an opaque span in seconds and a play speed.
 */
namespace Orvel;

public partial class EfOverlay : EfObj
{
    public float fOpagueStartSec;
    public float fOpagueEndSec;
    public float fPlaySpeedFromActConf = 1f;
}
