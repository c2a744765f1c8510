namespace Orvel;

/// <summary>The loading screen's texts: tips by the player's level, pictures and captions by scene.</summary>
public sealed class SceneLoadLevelConf
{
    public sealed class LoadingMsgGroup
    {
        public int nLevelMin, nLevelMax;
        public MsgAndWeight[] arMsg = [];
    }

    public readonly record struct MsgAndWeight(string msg, int weight);

    static SceneLoadLevelConf? m_Instance;

    readonly List<LoadingMsgGroup> lstGroups = [];
    readonly List<LoadLevelBaseConf> m_LoadLevelBaseConf = [];

    static SceneLoadLevelConf() => StaticState.Register(() => m_Instance = null);

    public static SceneLoadLevelConf Instatnce => m_Instance ??= new();

    public string GetRandomMsg() => "";
    /// <summary>The last row of that scene; an empty one when there is none.</summary>
    public LoadLevelBaseConf GetLoadLevelBaseConfBySceneIdx(int sceneIdx) => m_LoadLevelBaseConf.FindLast(row => row.idx == sceneIdx) ?? new();
}
