/*
 * Holds the state of a straight, accelerated motion. fFinalSpeed starts at 99999, whereas the
 * other speeds start at 0.
 */
namespace Orvel;

public partial class ShootMotion_DynLinear : ShootMotion
{
    public ShootObj? mOwner;
    public float fTotalFrame;
    public float frame;
    public float fInitSpeed;
    public float fAccelerate;
    public float fFinalSpeed = 99999f;
    public float fSpeed;
    public Vector3 fMoveDir;
}
