/*
 * Holds the state of one particle in a chain of bones, linked to its parent, which may be null.
 */
namespace Orvel;

public partial class BoneParticle
{
    public float invMass;
    public float radius;
    public Vector3 position;
    public Vector3 prevPosition;
    public Vector3 force;
    public float boneInitLength;
    public float boneTotalLength;
    public BoneParticle? parent;
    public Vector3 initLocalPosition;
    public Quaternion initLocalRotation;
}
