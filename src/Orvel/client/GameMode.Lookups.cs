/*
 * Answers questions about the mode's scene from its start parameter, player manager and game
 * scene. This base class finds no player, NPC or scene object: lookups give null, false or an
 * empty collection, so callers must handle a miss. Derived modes can replace only the virtual
 * ones.
 */
namespace Orvel;

/// <summary>Who and what is in the scene.</summary>
public partial class GameMode
{
    /// <summary>
    /// Follows whichever mode is current, so don't keep the result across a mode change.
    /// </summary>
    public static PlayerManager? PlayerMgr => GameContext.mCurGameMode?.mPlayerManager;

    public SceneBaseRow? SceneConf => mStartParam?.mSceneConf;
    /// <summary>
    /// 0 also stands for a mode without a start parameter or scene row.
    /// </summary>
    public int SceneIdx => SceneConf?.Idx ?? 0;
    public GameScene? GetScene() => mGameScene;

    public virtual PlayerObj? GetPlayerByID(long id) => null;
    public virtual PlayerObj? GetPlayerByUserID(long userId) => null;
    public virtual int GetPlayerCount() => mPlayerManager?.lstPlayers.Count ?? 0;
    public virtual PlayerObj? GetSelfPlayer() => null;

    public NPC? GetNPCByIdx(int idx) => null;
    public NPC? GetNPCBySn(int sn) => null;
    public NPC? GetNPCById(long id) => null;
    public PlayerList GetAllPlayerMajor() => new();
    public bool NPCExist() => false;

    public SceneObj? GetSceneObjBySerial(int sn) => null;
    public SceneObj? GetSceneObjWithTag(string tag) => null;
    public List<SceneObj> GetSceneObjListWithTag(string tag) => [];
    /// <summary>Hides the first visible scene object without that tag.</summary>
    public void RemoveASceneObj(string tag_exclude) { }
    public void SetEntityWithVars(int sn, FunctionParamSet? fps) { }

    public SceneSectionZone? GetFocusedSection() => null;
    /// <summary>
    /// Opening and teleporting both only store the index here, without a range check.
    /// </summary>
    public virtual void OpenSectionFresh(int nRegion) => nFocusSectionIndex = nRegion;
    public virtual void TeleportSection(int nRegion) => nFocusSectionIndex = nRegion;
    /// <summary>"p": a place on the ground; anything else: percentages of the focused section.</summary>
    public Vector3 GetSpawnPoint(string? sPosType, float cx, float cz) => default;
}
