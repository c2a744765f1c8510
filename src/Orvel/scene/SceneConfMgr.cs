using Vorn.Lua;

namespace Orvel;

/// <summary>Scenes, chapters and their categories.</summary>
[Script]
public sealed partial class SceneConfMgr : Singleton<SceneConfMgr>
{
    public static int sChanllengeIdMin;
    public static int sChanllengeIdMax;
    public List<SceneChapterBase> mSceneChpt = [];

    public Config.SceneBase? mSceneBaseConf;
    public Config.SceneAttr? mSceneAttrConf;

    public SceneBaseRow? GetSceneConf(int idx) => ProtoUtils.RepeatedFind(mSceneBaseConf?.Item, row => row.Idx == idx);
}
