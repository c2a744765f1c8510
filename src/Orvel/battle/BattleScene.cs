/*
 * Adds battle camera state to GameScene, and declares the calls for camera placement, trigger
 * zones and NPC placements.
 */
namespace Orvel;

/// <summary>The stage of a fight, with its camera and its event rules.</summary>
public partial class BattleScene(GameModeStartParam? gsp) : GameScene(gsp)
{
    /// <summary>
    /// Null until this class sets it; code outside can only read it.
    /// </summary>
    public BattleMainCamCtrl? mCamCtrl { get; private set; }
    public readonly SceneTransparentFaderViewDirChecker mSceneTransFadeChecker = new();

    public void DoLateUpdate() { }
    public void SetMainCamToMainPlayer(PlayerObj? pl) { }
    public void SetCameraRef(Vector3 vPos, Vector3 vEular) { }
    public SceneTriggerZone CreateSceneZone(Vector3 vPos, Vector3 vExtend, string sTarget, int nSceneEvent, int nSceneEventParam, object? oFps) => null!;
    public void SpawnSceneNPCPlacement(string name, bool bOnlySpawnInsideZone) { }
}
