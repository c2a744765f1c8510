/*
 * Turns the XML text "SceneObjConf" into SceneObjConf objects, held in a map by their id. The
 * first use of Instance builds the manager, whose constructor loads and parses the text at once,
 * so GetPro only has to look in the map. Once the callback registered with StaticState has cleared
 * _inst, the next use of Instance reads the text again.
 */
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
        // Without the text the map stays empty, and GetPro returns null for every id.
        if (ConfigMgr.Instance.GetConfigText(ConfFile) is not { } text)
            return;

        _InitData(text);
        ConfigMgr.Instance.UnloadConfigText(text);
    }

    public SceneObjConf? GetPro(int nID) => mapConf.GetValueOrDefault(nID);

    /// <summary>Reads the kinds from the text; of a kind that comes twice, the first one counts.</summary>
    public void _InitData(TextAsset ta)
    {
        // An error is only shown; the loop below still reads whatever document came back.
        var doc = Xml.Parse(ta.Text, out string? error, ta.Name);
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
            idx = el.Int("id"),
            sTags = el.GetAttribute("tag"),
            sBehitEffectOverride = el.GetAttribute("BehitEffectOverride"),
            HitConf = el.Child("HitConf") is { } hit ? _ParseHitConf(hit) : default,
            arStateConf = el.Descendants("State", _ParseSceneObjState),
        };

    /// <summary>
    /// Teams.Enemy is the fallback for a missing "Team", so that team is spared. A kind without a
    /// "HitConf" element gets the struct's default instead, whose nTeam of 0 lets every team hit
    /// it.
    /// </summary>
    static SceneObjHitConf _ParseHitConf(XmlElement el) =>
        new()
        {
            nTeam = el.Int("Team", Teams.Enemy),
            bCanBeHit = el.On("CanBeHit"),
            bForceOneDamage = el.On("ForceOneDamage"),
            fMissProb = el.Float("MissProb"),
        };

    static SceneObjStateConf _ParseSceneObjState(XmlElement el)
    {
        var range = el.Vec2("HPRange");
        return new()
        {
            id = el.Int("id"),
            fHPRatioMin = range.X,
            fHPRatioMax = range.Y,
            AnmConf = new() { sName = el.Child("Anim")?.GetAttribute("name") },
            arAction_Enter = ActionsOf(el, "OnEnter"),
            arAction_Exit = ActionsOf(el, "OnExit"),
            arTimeAction = el.Descendants(
                "OnTime",
                static timed => new SceneObjTimeActionConf
                {
                    fTime = timed.Float("time"),
                    arAction = _ParseActionList(timed),
                }
            ),
        };
    }

    /// <summary>
    /// Null when the state lacks the element, which ExecuteActionList treats as nothing to run.
    /// </summary>
    static SceneObjActionConf[]? ActionsOf(XmlElement el, string list) =>
        el.Child(list) is { } found ? _ParseActionList(found) : null;

    /// <summary>
    /// Types are not checked here: SceneObj.ExecuteSceneObjAction does nothing for an unknown one
    /// and returns true, so the object stays.
    /// </summary>
    static SceneObjActionConf[] _ParseActionList(XmlElement el) =>
        el.Descendants(
            "Action",
            static action => new SceneObjActionConf
            {
                sType = action.GetAttribute("type"),
                nContentID = action.Int("contentid"),
                sContent = action.GetAttribute("content"),
            }
        );
}
