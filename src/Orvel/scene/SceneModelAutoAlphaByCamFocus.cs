/*
 * Stores the camera, material, and original, current and minimal alpha used for fading a model.
 */
namespace Orvel;

public partial class SceneModelAutoAlphaByCamFocus : Component
{
    public float fOcclusionScaleAdjust;
    public float fMinimalAlpha;
    public Camera? cam;
    public Material? mtrl;
    public float fOriAlpha;
    public float fCurAlpha;
    public float fExtendX;
}
