/*
 * Loads the table of deaths from the DieEffect XML when the manager is constructed, and answers
 * lookups by name. ReloadConfig parses into a fresh dictionary and swaps it in as its last step,
 * so an early return or an exception leaves the old table in use. _ParseConf turns one element
 * into a PlayerDieEffectConf and leaves both effect lists to _ParseEffects.
 */
using System.Xml;

namespace Orvel;

/// <summary>The ways in which NPCs die, by name.</summary>
public sealed class PlayerDieEffectConfMgr : Singleton<PlayerDieEffectConfMgr>
{
    const string File = "DieEffect";

    Dictionary<string, PlayerDieEffectConf> mapConf = [];

    public PlayerDieEffectConfMgr() => ReloadConfig();

    public PlayerDieEffectConf? GetDieEffConfByName(string? name) =>
        string.IsNullOrEmpty(name) ? null : mapConf.GetValueOrDefault(name);

    /// <summary>Reads all ways of dying again. If the text is missing or malformed, the present ones stay.</summary>
    public void ReloadConfig()
    {
        if (ConfigMgr.Instance.TakeXml(File, "DieEffect.xml error") is not { } doc)
            return;

        var read = new Dictionary<string, PlayerDieEffectConf>();
        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "DieEffect"))
        {
            var conf = _ParseConf(el);
            // The first entry of a name wins; a later duplicate is logged and dropped. An element
            // without a name is stored under "", a key that GetDieEffConfByName answers with null
            // before it looks.
            if (!read.TryAdd(conf.name, conf))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "DieEff Add Fail:" + conf.name);
        }
        mapConf = read;
    }

    static PlayerDieEffectConf _ParseConf(XmlElement el)
    {
        var conf = new PlayerDieEffectConf
        {
            name = el.GetAttribute("name"),
            bCanBeHit = el.On("canhit"),
            arEff = _ParseEffects(el, "Effect"),
            arMtrlEff = _ParseEffects(el, "MEffect"),
        };
        // Without a Delay element the field keeps its default value and only a warning is logged;
        // the entry itself stays usable.
        if (el.Descendant("Delay") is { } delay)
            conf.delay = new()
            {
                bWaitDeadLie = delay.GetAttribute("type") == "DeadLie",
                fDisappearDelay = delay.Float("disappear_frame"),
            };
        else
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"{File}: {conf.name} has no Delay, the character is gone at once");
        if (el.Descendant("Audio") is { } audio)
        {
            conf.audio_event = audio.GetAttribute("event");
            conf.audio_vol = audio.Float("vol", 1);
        }
        return conf;
    }

    static PlayerDieEffectObj[] _ParseEffects(XmlElement el, string name) =>
        [
            .. XmlUtils
                .XmlGetAllChildElements(el, name)
                .Select(eff => new PlayerDieEffectObj
                {
                    frame = eff.Float("frame"),
                    file = eff.GetAttribute("file"),
                    bone_tag = eff.GetAttribute("bonetag"),
                    scale_fit_role = eff.On("fitrole"),
                }),
        ];
}
