/*
 * Holds a camera, two render textures and the materials of a horizontal and a vertical blur.
 */
namespace Orvel;

public partial class MainSceneRTT : Component
{
    public Camera? mCam;
    public RenderTexture? mTex2;
    public Material? mtrlHorBlur;
    public Material? mtrlVertBlur;
    public bool bDoBlur;
    public RenderTexture? mTex1;
}
