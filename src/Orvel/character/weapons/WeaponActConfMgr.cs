/*
 * Turns an XML text into one group per weapon id, each with its states and their timed events. The
 * constructor loads through ReloadConf, which passes the text to _InitData and then unloads it.
 * _InitData fills a separate dictionary and swaps it in at the end, so GetActConf serves the
 * former groups until a parse succeeds. A weapon that already holds a group keeps that object
 * after a reload.
 */
using System.Xml;

namespace Orvel;

/// <summary>The states of all kinds of weapons, from the text "WeaponAct".</summary>
public sealed class WeaponActConfMgr : Singleton<WeaponActConfMgr>
{
    const string ConfFile = "WeaponAct";

    /// <summary>
    /// Replaced as a whole, not edited in place, so a failed parse cannot leave it half filled.
    /// </summary>
    Dictionary<int, WeaponActConfGroup> mapConf = [];

    public WeaponActConfMgr() => ReloadConf();

    /// <summary>
    /// Gives null for an unknown id; WeaponObj.Init then builds no states for the weapon.
    /// </summary>
    public WeaponActConfGroup? GetActConf(int nID) => mapConf.GetValueOrDefault(nID);

    /// <summary>Reads the text "WeaponAct" again. If it is missing or broken, the old states stay.</summary>
    public void ReloadConf()
    {
        if (ConfigMgr.Instance.GetConfigText(ConfFile) is not { } text)
            return;

        _InitData(text);
        // Also reached after a failed parse, because _InitData logs the error and returns
        // normally.
        ConfigMgr.Instance.UnloadConfigText(text);
    }

    public void _InitData(TextAsset ta)
    {
        var doc = Xml.Parse(ta.Text, out string? error, ta.Name);
        if (error != null)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{ConfFile}: {error}", true);
            return;
        }
        var read = new Dictionary<int, WeaponActConfGroup>();
        foreach (XmlElement el in doc.GetElementsByTagName("WeaponAct"))
        {
            var group = new WeaponActConfGroup { id = el.Int("id") };
            // Adds the states in the order of the text. That order counts, since
            // WeaponObj.SetState falls back on the last state it built.
            foreach (XmlElement state in el.GetElementsByTagName("State"))
                group.lstStateConf.Add(ReadState(state));
            // With two elements of id 7, the second is still parsed, then logged and dropped, and
            // loading goes on.
            if (!read.TryAdd(group.id, group))
                LogMgr.LogError(
                    LogMgr.LOG_DEVELOPER,
                    $"{ConfFile}: {group.id} comes twice, the first one counts",
                    true
                );
        }
        mapConf = read;
    }

    static WeaponActStateConf ReadState(XmlElement el)
    {
        var state = new WeaponActStateConf { idx = el.Int("id") };
        // Without this child the name stays null, and WeaponState.Start turns the clip player off.
        if (el.Child("Anim") is { } anim)
            state.anm.sAnm = anim.GetAttribute("name");
        // Leaves fps null, so WeaponState.Shoot passes no parameters on for these shots.
        foreach (XmlElement shoot in el.GetElementsByTagName("Shoot"))
            state.lstShoot.Add(
                new()
                {
                    frame = shoot.Frame(),
                    shoot = shoot.Int("ShootID"),
                    vOffset = shoot.Vec3("Offset"),
                    vDir = shoot.Vec3("Dir"),
                }
            );
        foreach (XmlElement effect in el.GetElementsByTagName("Effect"))
            state.lstEff.Add(
                new()
                {
                    frame = effect.Frame(),
                    eff = effect.GetAttribute("Effect"),
                    sBindBone = effect.GetAttribute("bind"),
                }
            );
        foreach (XmlElement audio in el.GetElementsByTagName("Audio"))
            state.lstAudio.Add(
                new()
                {
                    frame = audio.Frame(),
                    ev = audio.GetAttribute("event"),
                    vol = audio.Float("vol", 1),
                }
            );
        foreach (XmlElement shake in el.GetElementsByTagName("CamShake"))
        {
            var conf = new BattleCameraShakeConfig();
            conf.ParseXml(shake);
            state.lstCamShake.Add(new() { frame = shake.Float("frame"), conf = conf });
        }
        foreach (XmlElement call in el.GetElementsByTagName("ScriptCall"))
            state.lstCall.Add(
                new()
                {
                    frame = call.Frame(),
                    sModule = call.GetAttribute("module"),
                    sFunction = call.GetAttribute("function"),
                    fps = new(call.GetAttribute("param")),
                }
            );
        return state;
    }
}
