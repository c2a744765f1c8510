/*
 * Holds the settings and particles of a simulated bone chain: its root, colliders, excluded nodes,
 * gravity and extra end point. The lists start empty, not null.
 */
namespace Orvel;

public partial class DrevinDynamicBone : Component
{
    public float frameDeltaTime;
    public List<BoneParticle> bones = [];
    public float boneTotalLength;
    public Node? root;
    public float minUpdateTick = 0.02f;
    public List<DrevinDynamicBoneCollider> colliders = [];
    public List<Node> excludtions = [];
    public float extraEndPointDist;
    public Vector3 extraEndPointOffset;
    public Vector3 gravity;
    public bool bAutoApplyParamsToBones;
}
