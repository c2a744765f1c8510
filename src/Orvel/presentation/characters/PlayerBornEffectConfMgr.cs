/*
 * The constructor reads the configuration once into two maps, one of curves and one of entrances,
 * and the getters only look names up. An entrance holds just the name of its curve, which
 * PlayerBornEffect resolves through GetCurve when the entrance starts. A wrong curve name
 * therefore raises no warning on loading; it yields null at that moment, and the character is not
 * moved along a path.
 */
using System.Xml;

namespace Orvel;

/// <summary>The ways in which NPCs enter a battle, by name.</summary>
public sealed class PlayerBornEffectConfMgr : Singleton<PlayerBornEffectConfMgr>
{
    const string File = "BornEffect";

    readonly Dictionary<string, PlayerBornEffectConf> mapConf = [];
    readonly Dictionary<string, CurveData> mapCurve = [];

    public PlayerBornEffectConfMgr()
    {
        // Without the document both maps stay empty, so every lookup returns null.
        if (ConfigMgr.Instance.TakeXml(File, "BornEffect.xml error") is not { } doc)
            return;

        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "CurveData"))
            _ParseCurve(el);
        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "BornEffect"))
        {
            var conf = _ParseConf(el);
            // The first entry with a name stays; a later duplicate is logged and dropped.
            if (!mapConf.TryAdd(conf.name, conf))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "Cant Add DieEff:" + conf.name);
        }
    }

    public PlayerBornEffectConf? GetBornEffConf(string? name) =>
        string.IsNullOrEmpty(name) ? null : mapConf.GetValueOrDefault(name);

    public CurveData? GetCurve(string? name) => string.IsNullOrEmpty(name) ? null : mapCurve.GetValueOrDefault(name);

    void _ParseCurve(XmlElement el)
    {
        // The scale applies to each axis separately: scale (2, 1, 1) turns the point (3, 4, 5)
        // into (6, 4, 5).
        var scale = el.Vec3("scale", Vector3.One);
        var points = XmlUtils.XmlGetAllChildElements(el, "pt").Select(pt => scale * pt.Vec3("xyz"));
        var curve = new CurveData { name = el.GetAttribute("name"), arVtx = [.. points] };
        if (!mapCurve.TryAdd(curve.name, curve))
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"{File}: two curves are called {curve.name}, the first one stays");
    }

    static PlayerBornEffectConf _ParseConf(XmlElement el)
    {
        var conf = new PlayerBornEffectConf
        {
            name = el.GetAttribute("name"),
            vOffsetStart = el.Vec3("offsetstart"),
            bAutoFitOffsetYStart = el.On("autofitoffsetystart"),
            arEff =
            [
                .. XmlUtils
                    .XmlGetAllChildElements(el, "Effect")
                    .Select(eff => new PlayerBornEffectConf.EffectObjConf
                    {
                        file = eff.GetAttribute("file"),
                        bone_tag = eff.GetAttribute("bonetag"),
                    }),
            ],
            StartSound = _ParseSound(el, "StartSound"),
            EndSound = _ParseSound(el, "EndSound"),
        };
        // Without this element the duration stays 0, which makes crBorn skip the movement.
        if (el.Child("Curve") is { } curve)
        {
            conf.curve = curve.GetAttribute("name");
            conf.curve_duration = curve.Float("duration");
        }
        // The fallback to ActIds.Born needs a Player element. Without one, modeleff keeps its
        // zeros, and crBorn passes act 0 to _Act.
        if (el.Child("Player") is { } player)
            conf.modeleff = new()
            {
                fShowDelay = player.Float("delay"),
                sMtrlEff = player.GetAttribute("name"),
                nWaitState = player.Int("waitstate"),
                nAppearState = player.Int("appearstate", ActIds.Born),
            };
        return conf;
    }

    /// <summary>
    /// A missing element gives a default event without a name, for which PlayerBornEffect plays
    /// nothing.
    /// </summary>
    static BattleAudioEvent _ParseSound(XmlElement el, string name) =>
        el.Child(name) is { } sound ? new() { ev = sound.GetAttribute("event"), vol = sound.Float("vol", 1) } : default;
}
