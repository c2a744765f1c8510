namespace Orvel;

public partial class ShootTimeCtrl
{
    public float fHitLagDuration;
    public float fHitLagEllaps;
    public float fHitLagTimeScale;
    public float m_TimeDeltaOutput;
}
