/*
 * Stores an entity's mass, turn speed, grounded flag and velocity, with move and force accumulated
 * over a frame.
 */
namespace Orvel;

public partial class GameSceneEntityCharCtrl : Component
{
    public float fMass;
    public bool isGrounded;
    public float fRotateSpeed;
    public Vector3 _vMoveInFrameAccumulate;
    public Vector3 _vForceInFrameAccumulate;
    public Vector3 _vVelocity;
}
