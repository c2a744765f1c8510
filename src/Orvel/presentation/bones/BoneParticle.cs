using Vorn.Lua;

namespace Orvel;

/// <summary>A joint of a chain of swinging bones. It hangs from the joint before it.</summary>
[Script("OrvelDynamics.BoneParticle")]
public sealed class BoneParticle
{
    public float invMass;
    public float mass;
    public float radius;

    /// <summary>
    /// Whether the joint moves with its bone instead of swinging. Joints without mass always move with their bone.
    /// </summary>
    public bool kinematic;
    public float damp;
    public float stiffnessBend;
    public float stiffnessStretch;
    public Vector3 position;
    public Vector3 prevPosition;
    public Vector3 force;

    /// <summary>The bone; null for the extra joint behind a last bone.</summary>
    public Node? transform;

    /// <summary>Metres from the parent, at rest.</summary>
    public float boneInitLength;

    /// <summary>
    /// Metres from the parent, at rest, like <see cref="boneInitLength"/>. Curves such as
    /// <see cref="DrevinDynamicBone.radiusDist"/> are read at this length divided by the longest one in the chain.
    /// </summary>
    public float boneTotalLength;
    public BoneParticle? parent;
    public readonly List<BoneParticle> children = [];
    public Vector3 initLocalPosition;
    public Quaternion initLocalRotation = Quaternion.Identity;

    /// <summary>Offset from the parent to where the joint would be in this frame if it did not swing.</summary>
    internal Vector3 rest;

    public float Mass
    {
        get => mass;
        set
        {
            mass = value;
            invMass = 1 / value;
        }
    }

    public float InvMass => IsHeld ? 0 : invMass;

    internal bool IsHeld => kinematic || mass <= 0;
}
