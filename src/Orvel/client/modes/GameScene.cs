namespace Orvel;

/// <summary>
/// A mode's scene. It loads the engine scene, and builds the stage in it. As a <see cref="DataTreeNexus"/>, it has the
/// id that the server gave the scene.
/// </summary>
public partial class GameScene : DataTreeNexus, SceneEventProc.SceneEventOutput
{
    const int NodeType = 301;

    public GameMode? mOwner;
    public MainCamDirector? mMainCamDirector { get; set; }
    public MainSceneRTT? mMainSceneRTT { get; set; }
    public Node? goSceneRoot { get; set; }
    public GameSceneModel? mModelRoot { get; set; }
    public Node? goSceneZoneRoot { get; set; }
    public Node? goForegroundRoot { get; set; }

    /// <summary>The parent of all characters for which no other parent is given.</summary>
    public Node? trPlayerRoot { get; set; }
    public Node? goGroupAIRoot { get; set; }
    public SceneSections? mSections { get; set; }
    public BLLContainer? mBC { get; set; }
    public SceneWayPointMgr mWayPtMgr = new();
    public List<SceneZone> lstSceneZone = [];

    /// <summary>
    /// How many entries of <see cref="lstSceneZone"/> came with the model. Those after them were made later.
    /// </summary>
    int modelZones;

    /// <summary>Loads the engine scene without the loading scene before it.</summary>
    public bool bSkipLoadLevelScene;
    public PostEffectMgr? mPostEffMgr;
    public bool bSceneModelRootVisibility = true;

    /// <summary>Whether the next step has to start the load of the engine scene.</summary>
    public bool mDirty = true;
    public bool bScenePlayerActive;
    readonly StepGuard steps = new();

    public GameScene(GameModeStartParam? gsp) { }

    /// <summary>The engine scene to load; empty for none.</summary>
    public virtual string GetVornSceneName() => "";

    public virtual int MaxNonNPCPlayerNum() => 9999;

    public virtual void LogicFramePreUpdate()
    {
        if (mDirty && !StartLoad())
            return;

        for (int i = 0; i < lstSceneZone.Count; i++)
            if (lstSceneZone[i].IsAlive() && lstSceneZone[i].Node.IsLive)
                steps.Run(lstSceneZone[i], Clock.Delta, static (zone, time) => zone.DoUpdate(time));
    }

    bool StartLoad()
    {
        string name = GetVornSceneName();
        if (name == "")
            return false;

        if (mOwner != null && !Scenes.Exists(name))
        {
            mDirty = false;
            Client.Cur?.GiveUpLoading(mOwner, $"there is no scene {name}");
            return false;
        }
        Clear();
        Client.Cur?.PreProcLoadLevel();
        if (!bSkipLoadLevelScene)
            LoadLevel.sLevelName = name;
        LoadLevel.LoadVornScene(bSkipLoadLevelScene ? name : "LoadLevel");
        mDirty = false;
        return true;
    }

    public virtual void LogicFramePostUpdate() { }

    public virtual void VisualFrameUpdate()
    {
        GameSceneEnvironment.DoUpdate(Clock.Delta);
        _UpdateModelRootVisibility();
    }

    public virtual void Clear()
    {
        trPlayerRoot = goSceneRoot = goSceneZoneRoot = goForegroundRoot = null;
        mMainCamDirector = null;
        mModelRoot = null;
        mPostEffMgr?.Release();
        mPostEffMgr = null;
    }

    public virtual void OnExit() => Clear();

    /// <summary>
    /// Shows or hides the stage's model and its characters. Showing them restarts the characters' acts, unless the
    /// previous call showed them too.
    /// </summary>
    public void SetSceneActive(bool bActive)
    {
        if (trPlayerRoot.IsAlive())
            trPlayerRoot.Active = bActive;
        if (mModelRoot.IsAlive())
        {
            bSceneModelRootVisibility = bActive;
            _UpdateModelRootVisibility();
        }
        bool back = bActive && !bScenePlayerActive;
        bScenePlayerActive = bActive;
        if (!back)
            return;

        foreach (var pl in new RosterWalk(mOwner?.mPlayerManager))
            if (pl.Node.IsLive)
                pl.mStateMgr?.mCurState?.mTimeLine?.ForceStart();
    }

    public virtual void _UpdateModelRootVisibility()
    {
        if (mModelRoot.IsAlive())
            mModelRoot.Node.Active = bSceneModelRootVisibility;
    }

    /// <summary>
    /// Of several zones with that name, finds the one that was made last. If none was made since the stage was built,
    /// finds the first in the stage's model.
    /// </summary>
    public SceneZone? GetSceneZoneByName(string name)
    {
        SceneZone? found = null;
        for (int i = 0; i < lstSceneZone.Count; i++)
            if ((found == null || i >= modelZones) && lstSceneZone[i].IsAlive() && lstSceneZone[i].Node.Name == name)
                found = lstSceneZone[i];
        return found;
    }

    /// <summary>The sections that hold a waypoint, in the order of the waypoints.</summary>
    public List<SceneSectionZone> GetSectionListByAllWayPt()
    {
        var found = new List<SceneSectionZone>();
        foreach (var point in mWayPtMgr.lstWayPoint)
        {
            var at = point.Node.Position;
            int index = mSections?.FindSectionByPosRadius(at.X, at.Z, 0, -1) ?? -1;
            if (index >= 0 && mSections!.At(index) is { } section && !found.Contains(section))
                found.Add(section);
        }
        return found;
    }

    /// <summary>
    /// Calls a script function with the number, and returns the first (idx 0) or second (idx 1) of its results. 0 if it
    /// returns fewer than two.
    /// </summary>
    public int GetGuildDungeonData(string method, int nParam, int idx)
    {
        if (idx is not (0 or 1))
            return 0;

        ScriptMgr.Instance.ScriptStaticCall(method, ScriptUtils.GetParams1(nParam), out object?[]? all);
        return all is { Length: > 1 } ? ScriptUtils.ToInt(all[idx]) : 0;
    }

    public virtual void SceneEventOut(SceneEventConfItem item) { }

    public virtual void _ProcSceneEventSpawnNPC(SceneEventConfItem item) { }

    public virtual void _ProcSceneEventSpawnNPCGroup(SceneEventConfItem item) { }

    public override long GetNodeID() => mOwner?.mStartParam?.lSceneId ?? 0;

    public override int GetNodeType() => NodeType;

    public override int GetNodeIdx() => mOwner?.SceneIdx ?? 0;

    /// <summary>Unpacks the data of a user who is added to this scene. The scene does not keep him.</summary>
    public override void AddUpdateChild(DataTreeNode_Base subnode, GetAnyRes? respack, bool bNotify)
    {
        if (subnode is not GameUser user || mOwner == null)
            return;

        user._UnpackUserData();
        user.AutoSelectCurRole();
        user.nLastNotifyLvl = user.UserLvl;
    }
}
