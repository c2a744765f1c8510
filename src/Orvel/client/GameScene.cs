using Vorn.Lua;

namespace Orvel;

/// <summary>A mode's scene: it loads the engine scene and builds the stage in it; in the data tree it stands for the server's scene.</summary>
public partial class GameScene(GameModeStartParam? gsp) : DataTreeNexus, SceneEventProc.SceneEventOutput
{
    public GameMode? mOwner;
    public MainCamDirector? mMainCamDirector { get; set; }
    public MainSceneRTT? mMainSceneRTT { get; set; }
    public Node? goSceneRoot { get; set; }
    public GameSceneModel? mModelRoot { get; set; }
    public Node? goSceneZoneRoot { get; set; }
    public Node? goForegroundRoot { get; set; }
    /// <summary>The parent of all characters.</summary>
    public Node? trPlayerRoot { get; set; }
    public Node? goGroupAIRoot { get; set; }
    public SceneSections? mSections { get; set; }
    public BLLContainer? mBC { get; set; }
    public SceneWayPointMgr mWayPtMgr = new();
    public List<SceneZone> lstSceneZone = [];
    /// <summary>Loads the engine scene without the loading scene before it.</summary>
    public bool bSkipLoadLevelScene;
    public PostEffectMgr? mPostEffMgr;
    public bool bSceneModelRootVisibility = true;
    /// <summary>The next step starts the load of the engine scene.</summary>
    public bool mDirty = true;
    public bool bScenePlayerActive;

    public virtual void LogicFramePreUpdate() { }
    public virtual void LogicFramePostUpdate() { }
    public virtual void VisualFrameUpdate() { }
    public virtual void Clear() { }
    public virtual void OnExit() => Clear();
    public void SetSceneActive(bool bActive) { }

    public virtual void InitSceneRoots() { }
    public virtual void BuildSceneModel(SceneBaseRow? sconf) { }
    public void BuildSceneModelByResName(string res) { }
    public void DestroySceneModel() { }
    public virtual void InitSceneLogicPart() { }
    public virtual void InitMainCamera() { }
    public virtual void CreatePostEffectMgr() { }
    public virtual void _UpdateModelRootVisibility() { }

    /// <summary>The engine scene to load; without a name none is.</summary>
    public virtual string GetVornSceneName() => "";
    public virtual int MaxNonNPCPlayerNum() => 9999;

    public virtual void SceneEventOut(SceneEventConfItem item) { }
    public virtual void _ProcSceneEventSpawnNPC(SceneEventConfItem item) { }
    public virtual void _ProcSceneEventSpawnNPCGroup(SceneEventConfItem item) { }

    public SceneZone? GetSceneZoneByName(string name) => null;
    /// <summary>The sections that hold a waypoint, in the order of the waypoints.</summary>
    public List<SceneSectionZone> GetSectionListByAllWayPt() => [];
    /// <summary>The first or second of the values that a script function gives for the number.</summary>
    public int GetGuildDungeonData(string method, int nParam, int idx) => 0;
}
