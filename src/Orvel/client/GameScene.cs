namespace Orvel;

public partial class GameScene : DataTreeNexus
{
    public GameMode? mOwner;
    public MainCamDirector? mMainCamDirector;
    public MainSceneRTT? mMainSceneRTT;
    public Node? goSceneRoot;
    public GameSceneModel? mModelRoot;
    public Node? goSceneZoneRoot;
    public Node? goForegroundRoot;
    public Node? trPlayerRoot;
    public Node? goGroupAIRoot;
    public SceneSections? mSections;
    public BLLContainer? mBC;
    public SceneWayPointMgr? mWayPtMgr;
    public List<SceneZone> lstSceneZone = [];
    public bool bSkipLoadLevelScene;
    public PostEffectMgr? mPostEffMgr;
    public bool bSceneModelRootVisibility = true;
    public bool mDirty = true;
    public bool bScenePlayerActive;
}
