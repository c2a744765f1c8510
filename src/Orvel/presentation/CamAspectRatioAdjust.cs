/*
 * Holds one field of view for 16:9 and a wider default for 4:3.
 */
namespace Orvel;

public partial class CamAspectRatioAdjust : Component
{
    public float fW16H9_FOV = 30f;
    public float fW4H3_FOV = 42f;
    public bool bCameraFillsFullScreen = true;
    public Camera? cam_cached;
}
