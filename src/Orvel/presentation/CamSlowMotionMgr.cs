/*
 * Declares the calls for slow motion, which take a duration in seconds and a rate, beside an
 * optional game mode.
 */
namespace Orvel;

public partial class CamSlowMotionMgr
{
    public void Update(float dt) { }

    public GameMode? mMode;
    public float fLastStartEllaps;

    public void SetSlowMotionSimple(float fDurationSec, float fSlowRate, bool bSmoothFade) { }
}
