using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Makes a loose part of a model swing, such as hair or cloth: turns the bones from <see cref="root"/> on into a chain.
/// </summary>
[Script("OrvelDynamics.DrevinDynamicBone")]
public sealed partial class DrevinDynamicBone : Component
{
    /// <summary>Whether a joint is added behind each last bone, so that this bone turns too.</summary>
    public enum ExtraEndParticle
    {
        None = 0,
        Length = 1,
        Offset = 2,
    }

    /// <summary>The first bone of the chain; null for the component's own node.</summary>
    public Node? root;

    /// <summary>
    /// Seconds of one tick of the simulation. The last tick of a frame takes the rest of the frame's time.
    /// </summary>
    public float minUpdateTick = 0.02f;

    /// <summary>The most seconds that one frame simulates.</summary>
    public float maxUpdateTickPerFrame = 0.04f;
    public List<DrevinDynamicBoneCollider> colliders = [];

    /// <summary>Bones that do not belong to the chain, with all bones below them.</summary>
    public List<Node> excludtions = [];
    public ExtraEndParticle extraEndPointType;
    public float extraEndPointDist;
    public Vector3 extraEndPointOffset;

    // The values for all joints. EvaluateParam multiplies each by its curve, if it has one.
    public float basicRadius = 0.1f;
    public float basicMass = 1;
    public float damp = 0.1f;
    public float stiffnessBend = 0.01f;
    public float stiffnessStretch = 0.9f;
    public Curve? radiusDist;
    public Curve? massDist;
    public Curve? dampDist;
    public Curve? stiffnessBendDist;
    public Curve? stiffnessStretchDist;

    public Vector3 gravity;
    public Vector3 externalForce;

    /// <summary>
    /// Applies the values to the bones again in every frame, so that they can be tuned while the game runs.
    /// </summary>
    public bool bAutoApplyParamsToBones;

    [NotData]
    public float frameDeltaTime;

    /// <summary>The joints, each after its parent; null until the chain is built.</summary>
    [NotData]
    public List<BoneParticle>? bones;

    /// <summary>Length of the longest bone, in metres.</summary>
    [NotData]
    public float boneTotalLength;

    public void DoStart()
    {
        var first = root.IsAlive() ? root : Node;
        bones = [];
        boneTotalLength = 0;
        AppendBone(first, null, default);
        MeasureRest();
        _ApplyParamsToBones();
    }

    public bool InExcludtion(Node bone) => excludtions.Contains(bone);

    /// <summary>
    /// Adds a bone and all below it to the chain. A null bone adds an extra end, <paramref name="offset"/> from its
    /// parent.
    /// </summary>
    public void AppendBone(Node? bone, BoneParticle? parent, Vector3 offset)
    {
        var p = new BoneParticle
        {
            transform = bone,
            parent = parent,
            kinematic = parent == null,
        };
        if (bone != null)
        {
            p.position = bone.Position;
            p.initLocalPosition = bone.LocalPosition;
            p.initLocalRotation = bone.LocalRotation;
        }
        else if (parent != null)
        {
            p.position = parent.position + offset;
            p.initLocalPosition = parent.transform!.PointToLocal(p.position);
        }
        p.prevPosition = p.position;
        if (parent != null)
        {
            p.boneInitLength = Vector3.Distance(p.position, parent.position);
            p.boneTotalLength = p.boneInitLength;
            boneTotalLength = MathF.Max(boneTotalLength, p.boneTotalLength);
            parent.children.Add(p);
        }
        bones!.Add(p);
        if (bone == null)
            return;

        for (int i = 0; i < bone.ChildCount; i++)
            if (!InExcludtion(bone.Child(i)))
                AppendBone(bone.Child(i), p, default);
        if (p.children.Count > 0)
            return;

        if (extraEndPointType == ExtraEndParticle.Offset)
            AppendBone(null, p, extraEndPointOffset);
        else if (extraEndPointType == ExtraEndParticle.Length && parent != null)
            AppendBone(null, p, Num.Unit(p.position - parent.position) * extraEndPointDist);
    }

    public void _ApplyParamsToBones()
    {
        foreach (var p in bones ?? [])
        {
            p.radius = EvaluateParam(basicRadius, radiusDist, p);
            p.Mass = EvaluateParam(basicMass, massDist, p);
            p.damp = Math.Clamp(EvaluateParam(damp, dampDist, p), 0, 1);
            p.stiffnessBend = Math.Clamp(EvaluateParam(stiffnessBend, stiffnessBendDist, p), 0, 1);
            p.stiffnessStretch = Math.Clamp(EvaluateParam(stiffnessStretch, stiffnessStretchDist, p), 0, 1);
        }
    }

    public float EvaluateParam(float basic, Curve? curve, BoneParticle bone) =>
        curve is { Count: > 0 }
            ? curve.At(boneTotalLength > 0 ? bone.boneTotalLength / boneTotalLength : 0) * basic
            : basic;
}
