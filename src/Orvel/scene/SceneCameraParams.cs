/*
 * Stores a camera distance, pitch and yaw with a switch to enable them.
 */
namespace Orvel;

public partial class SceneCameraParams
{
    public bool bEnabled;
    public float fDist;
    public float fRotPitch;
    public float fRotYaw;
}
