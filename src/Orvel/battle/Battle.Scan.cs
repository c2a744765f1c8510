namespace Orvel;

/// <summary>Who is where: targets, auras, and what stands in the way. Of equals the first in the roster counts.</summary>
public partial class Battle
{
    public PlayerObj? _ScanOneTarget(PlayerTargetSelectParam param) => null;
    public PlayerObj? ScanOneTarget(int nScannerTeam, Vector3 vpos, float fRadius, string sSort, object? oFps) => null;
    public PlayerObj? ScanOneTarget_Shape(GameSceneEntity scanner, Vector3 vpos, float fRadius, string sSort, object? oFps) => null;
    public PlayerList ScanMultipleTarget(int nScannerTeam, Vector3 vpos, float fRadius, object? oFps) => new();
    public PlayerList ScanMultipleTarget_Shape(GameSceneEntity scanner, Vector3 vpos, float fRadius, object? oFps) => new();
    public bool _CheckPlayerInTargetScanRange(PlayerObj pl, PlayerTargetSelectParam param) => false;
    public bool _CheckCanSetTarget(PlayerObj? pl, PlayerTargetSelectParam param) => false;

    public void EmitAurora(PlayerObj? mCaster, Vector3 pos, int targ, int nUstate, float fDur, float fStr, float fRadius, int nOverlap) { }
    public PlayerObj? GetNearestGroundLieTarget(PlayerObj plGrabber, float fRadius) => null;
    public WeaponObj? GetNearestPickableWeaponObj(PlayerObj plPicker, float fRadius) => null;
    public bool CheckCollideWithPlayer(PlayerObj pl, float fHalfWidth, float fMoveMargin, float fDeltaMove, out float fDistance)
    {
        fDistance = 99999;
        return false;
    }
    public Vector3 ClampPosInsideSections(Vector3 pos, int nMethod, bool bGround) => pos;
    public SceneTriggerZone? CreateSceneZone(Vector3 vPos, Vector3 vExtend, string sTarget, int nSceneEvent, int nSceneEventParam, object? oFps) => null;
}
