namespace Orvel;

public partial class ShootTarget
{
    public Vector3 vTargetOffset;
    public Vector3 vTargetPos;
    public bool bOffsetToFace;
    public bool bGround;
    public Vector3 _vTemp;
}
