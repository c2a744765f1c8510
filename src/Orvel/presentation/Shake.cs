/*
 * Holds the state of a shake: a two-axis scale, duration, elapsed time and original position.
 */
namespace Orvel;

public partial class Shake : Component
{
    public Vector2 vScale;
    public float fDur;
    public float fEllaps;
    public Vector3 vOriPos;
}
