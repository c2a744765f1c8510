using Vorn.Lua;

namespace Orvel;

/// <summary>Scenes, chapters and their categories.</summary>
[Script]
public sealed partial class SceneConfMgr : Singleton<SceneConfMgr>
{
    public SceneChapterBase? GetChapterByIdx(int idx) => null;

    public static int sChanllengeIdMin;
    public static int sChanllengeIdMax;
    public List<SceneChapterBase> mSceneChpt = [];
    public List<SceneCateAttrClient> lstSceneCateClient = [];

    public Config.SceneBase? mSceneBaseConf;
    public Config.SceneAttr? mSceneAttrConf;

    public SceneBaseRow? GetSceneConf(int idx) => ProtoUtils.RepeatedFind(mSceneBaseConf?.Item, row => row.Idx == idx);
    public SceneAttrRow? GetSceneAttr(int cate) => ProtoUtils.RepeatedFind(mSceneAttrConf?.Item, row => row.Cate == cate);
    public SceneCateAttrClient? GetSceneCateClient(int cate) => lstSceneCateClient.Find(row => row.cate == cate);

    public SceneAttrClient? GetSceneAttrClient(int scene) => null;
}
