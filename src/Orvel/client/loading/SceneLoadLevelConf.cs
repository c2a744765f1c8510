/*
 * Reads two configs when the instance is first asked for: tip groups, each for a range of player
 * levels, and rows of pictures and captions by scene. GetRandomMsg finds the group for the level
 * and draws one of its tips by weight, while GetLoadLevelBaseConfBySceneIdx looks up a row. The
 * callback registered with StaticState drops the instance, so the next access after it reads both
 * configs again.
 */
using System.Xml;

namespace Orvel;

/// <summary>What the loading screen shows: tips by the player's level, pictures and captions by scene.</summary>
public sealed class SceneLoadLevelConf
{
    const string Tips = "LoadingTips";

    public sealed class LoadingMsgGroup
    {
        public int nLevelMin;
        public int nLevelMax;
        public MsgAndWeight[] arMsg = [];
    }

    public readonly record struct MsgAndWeight(string msg, int weight);

    static SceneLoadLevelConf? m_Instance;

    readonly List<LoadingMsgGroup> lstGroups = [];
    readonly List<LoadLevelBaseConf> m_LoadLevelBaseConf = [];

    static SceneLoadLevelConf() => StaticState.Register(() => m_Instance = null);

    SceneLoadLevelConf()
    {
        _LoadTipGroupConf();
        _LoadSceneLoadLevelConf();
    }

    public static SceneLoadLevelConf Instatnce => m_Instance ??= new();

    void _LoadTipGroupConf()
    {
        // Without this config the list stays empty, and GetRandomMsg returns "".
        if (ConfigMgr.Instance.TakeXml(Tips) is not { } doc)
            return;

        foreach (XmlElement group in doc.GetElementsByTagName("Group"))
            lstGroups.Add(_ParseGroup(group));
    }

    static LoadingMsgGroup _ParseGroup(XmlElement el) =>
        new()
        {
            nLevelMin = el.Int("LevelMin"),
            nLevelMax = el.Int("LevelMax"),
            arMsg =
            [
                .. el.GetElementsByTagName("Tip")
                    .Cast<XmlElement>()
                    .Select(tip => new MsgAndWeight(tip.GetAttribute("Text"), tip.Int("Weight", 100))),
            ],
        };

    void _LoadSceneLoadLevelConf()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile("SceneLoadLevelConf", false).lstLines)
            if (line.Count > 1)
                m_LoadLevelBaseConf.Add(
                    new()
                    {
                        idx = line.id,
                        bgPath = line.At(1),
                        name = line.At(2),
                        englishName = line.At(3),
                        content = line.At(4),
                        signature = line.At(5),
                    }
                );
    }

    /// <summary>
    /// A tip for the player's level, picked by how long the program has run. A greater weight makes a tip more likely.
    /// </summary>
    public string GetRandomMsg()
    {
        if (_GetGroup() is not { } group)
            return "";

        int all = 0;
        foreach (var tip in group.arMsg)
            all += tip.weight;
        // Also keeps the remainder below from dividing by zero when the group has no tips.
        if (all <= 0)
            return "";

        // With weights 100 and 50, all is 150. If the clock rounds to 270, drawn is 120: the first
        // sum, 100, is too small, the second, 150, exceeds it, so the second tip is returned.
        int drawn = Num.Round(Clock.Real) % all;
        int sum = 0;
        foreach (var tip in group.arMsg)
        {
            sum += tip.weight;
            if (sum > drawn)
                return tip.msg;
        }
        return "";
    }

    LoadingMsgGroup? _GetGroup()
    {
        int level = UserSelf.Cur?.UserLvl ?? 1;
        // Both limits are inclusive; where ranges overlap, the group listed first wins.
        return lstGroups.Find(group => group.nLevelMin <= level && level <= group.nLevelMax);
    }

    /// <summary>The last row of that scene; an empty one when there is none.</summary>
    public LoadLevelBaseConf GetLoadLevelBaseConfBySceneIdx(int sceneIdx) =>
        m_LoadLevelBaseConf.FindLast(row => row.idx == sceneIdx) ?? new();
}
