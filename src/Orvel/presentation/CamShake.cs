/*
 * Holds a shake as a vector magnitude and a duration in seconds.
 */
namespace Orvel;

public partial class CamShake : Component
{
    public Vector3 vMagnitude;
    public float fDurationSec;
}
