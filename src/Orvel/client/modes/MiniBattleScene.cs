namespace Orvel;

/// <summary>
/// The scene of a preview battle. It loads and builds nothing, because the preview runs in a scene that is already
/// there.
/// </summary>
public sealed class MiniBattleScene(GameModeStartParam? gsp) : GameScene(gsp)
{
    public override void LogicFramePreUpdate() { }

    public override void VisualFrameUpdate() { }

    public override void InitSceneRoots() { }

    public override void InitSceneLogicPart() { }

    public override void InitMainCamera() { }

    public override void CreatePostEffectMgr() { }

    public override void _ProcSceneEventSpawnNPC(SceneEventConfItem item) { }

    public override void _ProcSceneEventSpawnNPCGroup(SceneEventConfItem item) { }
}
