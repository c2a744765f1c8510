/*
 * Holds a spline's tension, 0.5 unless set, and a count kept as a float.
 */
namespace Orvel;

public partial class SplineV3t
{
    public float fTension = 0.5f;
    public float Count;
}
