using System.Xml;

namespace Orvel;

/// <summary>The ways in which NPCs enter a fight, by name.</summary>
public sealed class PlayerBornEffectConfMgr : Singleton<PlayerBornEffectConfMgr>
{
    const string File = "BornEffect";
    const int AppearAct = 150;

    readonly Dictionary<string, PlayerBornEffectConf> mapConf = [];
    readonly Dictionary<string, CurveData> mapCurve = [];

    public PlayerBornEffectConfMgr()
    {
        if (ConfigMgr.Instance.TakeXml(File, "BornEffect.xml error") is not { } doc)
            return;

        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "CurveData"))
            _ParseCurve(el);
        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "BornEffect"))
        {
            var conf = _ParseConf(el);
            if (!mapConf.TryAdd(conf.name, conf))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "Cant Add DieEff:" + conf.name);
        }
    }

    public PlayerBornEffectConf? GetBornEffConf(string? name) =>
        string.IsNullOrEmpty(name) ? null : mapConf.GetValueOrDefault(name);

    public CurveData? GetCurve(string? name) => string.IsNullOrEmpty(name) ? null : mapCurve.GetValueOrDefault(name);

    void _ParseCurve(XmlElement el)
    {
        var scale = el.GetAttribute("scale") is { Length: > 0 } text ? GameUtils.String2Vector3(text) : Vector3.One;
        var points = XmlUtils
            .XmlGetAllChildElements(el, "pt")
            .Select(pt => scale * GameUtils.String2Vector3(pt.GetAttribute("xyz")));
        var curve = new CurveData { name = el.GetAttribute("name"), arVtx = [.. points] };
        if (!mapCurve.TryAdd(curve.name, curve))
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"{File}: two curves are called {curve.name}, the first one stays");
    }

    static PlayerBornEffectConf _ParseConf(XmlElement el)
    {
        var conf = new PlayerBornEffectConf
        {
            name = el.GetAttribute("name"),
            vOffsetStart = GameUtils.String2Vector3(el.GetAttribute("offsetstart")),
            bAutoFitOffsetYStart = el.GetAttribute("autofitoffsetystart") == "1",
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
        if (XmlUtils.XmlGetOneImmChild(el, "Curve") is { } curve)
        {
            conf.curve = curve.GetAttribute("name");
            conf.curve_duration = XmlUtils.XmlGetAttr_Float(curve, "duration");
        }
        if (XmlUtils.XmlGetOneImmChild(el, "Player") is { } player)
            conf.modeleff = new()
            {
                fShowDelay = XmlUtils.XmlGetAttr_Float(player, "delay"),
                sMtrlEff = player.GetAttribute("name"),
                nWaitState = XmlUtils.XmlReadAttr_Int(player, "waitstate", 0, File),
                nAppearState = XmlUtils.XmlReadAttr_Int(player, "appearstate", AppearAct, File),
            };
        return conf;
    }

    static BattleAudioEvent _ParseSound(XmlElement el, string name) =>
        XmlUtils.XmlGetOneImmChild(el, name) is { } sound
            ? new() { ev = sound.GetAttribute("event"), vol = XmlUtils.XmlGetAttr_Float(sound, "vol", 1) }
            : default;
}
