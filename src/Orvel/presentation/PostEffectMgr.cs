/*
 * Groups the battle post effect with the scene and distortion cameras, and offers hooks for scene
 * build, update and release.
 */
namespace Orvel;

public partial class PostEffectMgr
{
    public void Release() { }

    public void DoUpdate(float dt) { }

    public void OnSceneBuild(GameScene scene) { }

    public PostEffectBattleObjMgr? mPEBObjMgr;
    public Camera? camSceneMain;
    public Camera? camDistort;
}
