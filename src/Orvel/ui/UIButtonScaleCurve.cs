/*
 * Holds the target node, separate scale curves for press and release, their end times and the
 * playback state.
 */
namespace Orvel;

public partial class UIButtonScaleCurve : Component
{
    public Node? tweenTarget;
    public Curve? cvScalePress;
    public Curve? cvScaleUnpress;
    public bool mStarted;
    public bool bAnimating;
    public bool bIsPressing;
    public float fPlayTime;
    public float fCurveUnpressEndTime;
    public float fCurvePressEndTime;
}
