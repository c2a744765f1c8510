/*
 * Keeps the timing of a fade; by default its three times add up to 0.1 + 0.6 + 0 = 0.7.
 */
namespace Orvel;

public partial class UIHPDecRectList
{
    public bool mRightZero;
    public float mBeforeFadeTime = 0.1f;
    public float mFadeTime = 0.6f;
    public float mAfterFadeTime;
    public float mSlipSpeed = 1f;
}
