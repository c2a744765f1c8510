namespace Orvel;

public partial class DrevinDynamicBoneCollider : Component
{
}
