namespace Orvel;

public partial class PlayerModel : GameModel
{
    public PlayerObj? plOwner;
    public PlayerRootMotionCalc? mRootMotion;
    public Node? trHitEffectBind;
    public Node? trSkelRoot;
    public float fHeight;
    public float fRaduis;
    public string sModelNameRes = "";
    public string sOldAnmName = "";
    public string sAnimationGroupIdx = "";
    public Vector3 vBattleScale;
    public float nFaceCached;
    public ModelTagPoint? tpGrab_Cached;
}
