namespace Orvel;

public partial class CamSlowMotionMgr
{
    public GameMode? mMode;
    public float fLastStartEllaps;
}
