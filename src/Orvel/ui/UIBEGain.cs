/*
 * Holds separate animators and labels for a rise and a fall, with the durations and target number.
 */
namespace Orvel;

public partial class UIBEGain : Component
{
    public Animator? antUp;
    public Animator? antDown;
    public UITextLocalize? ltxtMsgUp;
    public UITextLocalize? ltxtMsgDown;
    public float fNumAddDuration = 0.6f;
    public float fTotalDuration = 2f;
    public int nAddDest;
}
