namespace Orvel;

public partial class PlayerModelInfo : Component
{
    public Node? trMotionRoot;
    public Node? trSkeletonRoot;
    public Node? trHitEffect;
    public float fRoleHeight = 2f;
    public float fRoleRadius = 0.3f;
    public float fRoleRotateZ;
}
