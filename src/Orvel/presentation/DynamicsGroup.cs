namespace Orvel;

public partial class DynamicsGroup
{
    public List<DrevinDynamicBone> lstBoneRoots = [];
    public float fStartDelayRemain;
}
