using Vorn.Lua;

namespace Orvel;

/// <summary>The end of a loose bone: it swings from the one before it.</summary>
[Script("OrvelDynamics.BoneParticle")]
public sealed class BoneParticle
{
    public float invMass;
    public float mass;
    public float radius;

    /// <summary>Whether it moves with its bone instead of swinging, as one without mass does too.</summary>
    public bool kinematic;
    public float damp;
    public float stiffnessBend;
    public float stiffnessStretch;
    public Vector3 position;
    public Vector3 prevPosition;
    public Vector3 force;

    /// <summary>The bone; null for the extra end behind a last bone.</summary>
    public Node? transform;

    /// <summary>Metres from the parent, at rest.</summary>
    public float boneInitLength;

    /// <summary>The length by which the chain's curves are read for this bone.</summary>
    public float boneTotalLength;
    public BoneParticle? parent;
    public readonly List<BoneParticle> children = [];
    public Vector3 initLocalPosition;
    public Quaternion initLocalRotation = Quaternion.Identity;

    /// <summary>From the one before to where the animated bone would be, in this frame.</summary>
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
