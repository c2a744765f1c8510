/*
 * Holds the settings and textures for capturing a run of frames; by default that is one frame,
 * starting at 0, with a delay of 3.
 */
namespace Orvel;

public partial class ScreenCapture : Component
{
    public float fCaptureDelay = 3f;
    public int nCaptureStart;
    public int nCaptureCount = 1;
    public bool bDisablePostEffect;
    public string sOutputPath = "";
    public string sScriptCallAtStart = "";
    public Texture? screenShotBlack;
    public Texture? screenShotWhite;
    public Texture? screenShotTrans;
    public int nFrameIndex = 9999;
}
