/*
 * Holds the time scales and hit lag of one character; both ustate scales start at 1, which changes
 * nothing.
 */
namespace Orvel;

public partial class PlayerActTiming
{
    public float fUstateTimeScaleA = 1f;
    public float fUstateTimeScaleP = 1f;
    public PlayerObj? mOwner;
    public float fHitLagDuration;
    public float fTimeDeltaOutput;
    public float fTimeScaleForEffectTemp;
}
