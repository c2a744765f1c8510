namespace Orvel;

public partial class PlayerRootMotionCalc : Component
{
    public PlayerObj? mPlayer;
    public Node? trSkel;
    public bool bApplyMotion;
    public bool bCalcWithLerp;
    public string sAnmName = "";
    public float fAnmFrame;
    public Vector3 vOldMotionPos;
    public PlayerRootMotionCurveClust? mCurCurveClust;
}
