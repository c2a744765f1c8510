using System.Xml;

namespace Orvel;

/// <summary>The kinds of scene objects, from the text "SceneObjConf".</summary>
public sealed class SceneObjConfMgr
{
    const string ConfFile = "SceneObjConf";

    static SceneObjConfMgr? _inst;

    static SceneObjConfMgr() => StaticState.Register(() => _inst = null);

    public static SceneObjConfMgr Instance => _inst ??= new();

    readonly Dictionary<int, SceneObjConf> mapConf = [];

    public SceneObjConfMgr()
    {
        if (ConfigMgr.Instance.GetConfigText(ConfFile) is not { } text)
            return;

        _InitData(text);
        ConfigMgr.Instance.UnloadConfigText(text);
    }

    public SceneObjConf? GetPro(int nID) => mapConf.GetValueOrDefault(nID);

    /// <summary>Of a kind that comes twice, the first one counts.</summary>
    public void _InitData(TextAsset ta)
    {
        var doc = Xml.Parse(ta.Text, out string? error);
        if (error != null)
            HUDInfo.ShowErrorMsg("SceneObjConf.xml error " + error);
        foreach (XmlElement el in doc.GetElementsByTagName("SceneObj"))
        {
            var conf = _ParseSceneObj(el);
            if (!mapConf.TryAdd(conf.idx, conf))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"{ConfFile}: {conf.idx} comes twice");
        }
    }

    static SceneObjConf _ParseSceneObj(XmlElement el) =>
        new()
        {
            idx = Int(el, "id"),
            sTags = el.GetAttribute("tag"),
            sBehitEffectOverride = el.GetAttribute("BehitEffectOverride"),
            HitConf = XmlUtils.XmlGetOneImmChild(el, "HitConf") is { } hit ? _ParseHitConf(hit) : default,
            arStateConf = Each(el, "State", _ParseSceneObjState),
        };

    static SceneObjHitConf _ParseHitConf(XmlElement el) =>
        new()
        {
            nTeam = Int(el, "Team", 2),
            bCanBeHit = el.GetAttribute("CanBeHit") == "1",
            bForceOneDamage = el.GetAttribute("ForceOneDamage") == "1",
            fMissProb = XmlUtils.XmlGetAttr_Float(el, "MissProb"),
        };

    static SceneObjStateConf _ParseSceneObjState(XmlElement el)
    {
        var range = GameUtils.String2Vector2(el.GetAttribute("HPRange"));
        return new()
        {
            id = Int(el, "id"),
            fHPRatioMin = range.X,
            fHPRatioMax = range.Y,
            AnmConf = new() { sName = XmlUtils.XmlGetOneImmChild(el, "Anim")?.GetAttribute("name") },
            arAction_Enter = ActionsOf(el, "OnEnter"),
            arAction_Exit = ActionsOf(el, "OnExit"),
            arTimeAction = Each(
                el,
                "OnTime",
                static timed => new SceneObjTimeActionConf
                {
                    fTime = XmlUtils.XmlGetAttr_Float(timed, "time"),
                    arAction = _ParseActionList(timed),
                }
            ),
        };
    }

    static SceneObjActionConf[]? ActionsOf(XmlElement el, string list) =>
        XmlUtils.XmlGetOneImmChild(el, list) is { } found ? _ParseActionList(found) : null;

    static SceneObjActionConf[] _ParseActionList(XmlElement el) =>
        Each(
            el,
            "Action",
            static action => new SceneObjActionConf
            {
                sType = action.GetAttribute("type"),
                nContentID = Int(action, "contentid"),
                sContent = action.GetAttribute("content"),
            }
        );

    static T[] Each<T>(XmlElement el, string tag, Func<XmlElement, T> read) =>
        [.. el.GetElementsByTagName(tag).Cast<XmlElement>().Select(read)];

    static int Int(XmlElement el, string name, int def = 0) => XmlUtils.XmlReadAttr_Int(el, name, def, ConfFile);
}
