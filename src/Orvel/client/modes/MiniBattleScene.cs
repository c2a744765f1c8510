namespace Orvel;

/// <summary>A scene that loads and builds nothing: the preview battle is a guest in somebody else's.</summary>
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
