/*
 * Fills the fields that the rest of the scene reads, after GameMode.OnVornLoadLevel has seen the
 * right engine scene load. That method calls the roots first, then the model with its logic parts,
 * then the camera and the post effects. The logic parts are looked up below mModelRoot, so without
 * a model they are skipped and mSections stays null.
 */
namespace Orvel;

// Builds the stage once the engine scene is there: roots, model, zones, sections, waypoints, level logic.
public partial class GameScene
{
    public virtual void InitSceneRoots()
    {
        goSceneRoot = Scenes.FindTagged("SceneRoot");
        if (goSceneRoot == null)
            return;

        trPlayerRoot = goSceneRoot.Find("PlayerRoot");
        // Clear does not reset this field, so the check makes a new node only if the last one is
        // gone.
        if (!goGroupAIRoot.IsAlive())
            goGroupAIRoot = new Node("GroupAI", goSceneRoot);
    }

    public virtual void BuildSceneModel(SceneBaseRow? sconf)
    {
        if (sconf != null)
            BuildSceneModelByResName(sconf.Model);
        InitSceneLogicPart();
    }

    public void BuildSceneModelByResName(string res)
    {
        DestroySceneModel();
        goSceneRoot = Scenes.FindTagged("SceneRoot");
        // By now the former model is dropped, so an unknown resource leaves the scene with no
        // model.
        if (SceneResMgr.Instance.GetSceneRes(res) is not { } template)
            return;

        if (goSceneRoot == null)
            LogMgr.LogError(
                LogMgr.LOG_DEVELOPER,
                $"{Scenes.ActiveName}: no object is tagged SceneRoot, {res} stands alone"
            );
        if (Node.Spawn(template, goSceneRoot) is not { } go)
            return;

        go.Active = true;
        go.Name = $"SceneModel:{template.Name}";
        mModelRoot = go.Get<GameSceneModel>() ?? go.Add<GameSceneModel>();
        mModelRoot.DoInit(new() { eValidatePartShader = ebValidatePartShaderMethod.validate_and_set_renderqueue });
        _AutoPerformanceForLight(go);
        AudioSrcVolumeAdjustComponent.ProcAudioSrcVolumeInChildren(mModelRoot);
    }

    static void _AutoPerformanceForLight(Node model)
    {
        var lights = new List<Light>();
        model.AllBelow(lights, true);
        foreach (var light in lights)
        {
            if (ClientSettings.bDisableLightShadow)
                light.Shadow = ShadowKind.None;
            // A light just set to None fails this test, so with both settings on it stays without
            // shadow.
            if (ClientSettings.bForceNoSoftShadow && light.Shadow == ShadowKind.Soft)
                light.Shadow = ShadowKind.Hard;
        }
    }

    public void DestroySceneModel()
    {
        if (mModelRoot.IsAlive())
            Engine.Destroy(mModelRoot.Node);
        mModelRoot = null;
        mSections = null;
        goForegroundRoot = null;
    }

    public virtual void InitSceneLogicPart()
    {
        if (!mModelRoot.IsAlive())
            return;

        var model = mModelRoot.Node;
        goSceneZoneRoot = model.Find("zones") ?? new Node("zones", model);
        model.AllBelow(lstSceneZone, true);
        // Marks where later zones begin: with 4 zones now, GetSceneZoneByName lets entries from
        // index 4 on override earlier matches.
        modelZones = lstSceneZone.Count;
        goForegroundRoot = model.Find("model/FG");
        if (goForegroundRoot == null)
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"{model.Name}: FG not found");
        mSections = model.Below<SceneSections>() ?? model.Add<SceneSections>();

        var points = new List<SceneWayPoint>();
        model.AllBelow(points);
        mWayPtMgr.Init(points);
        mBC = model.Below<BLLContainer>();
        // Comes last, so that the level logic starts with zones, sections and waypoints in place.
        mBC?.InitFresh();
    }

    public virtual void InitMainCamera() { }

    public virtual void CreatePostEffectMgr()
    {
        mPostEffMgr = new();
        mPostEffMgr.OnSceneBuild(this);
    }
}
