namespace Orvel;

public partial class UIBattleDirIndicator : Component
{
    public float fUpdateEllaps = 999f;
    public float fTargetFarDist = 20f;
    public float fTargetNearDist = 6f;
    public float fHaveTargetPosEllaps;
    public LinearFloatAngle? sfAngle;
    public LinearVector3? sfPos;
}
