/*
 * Collects dynamic bones under one set of start, update and teleport calls.
 */
namespace Orvel;

public partial class DynamicsGroup
{
    public List<DrevinDynamicBone> lstBoneRoots = [];
    public float fStartDelayRemain;

    public void DoStart() { }
    public void DoUpdate(float dt) { }
    public void OnTeleport() { }
}
