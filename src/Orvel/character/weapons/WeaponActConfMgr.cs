using System.Xml;

namespace Orvel;

/// <summary>The states of all kinds of weapons, from the text "WeaponAct".</summary>
public sealed class WeaponActConfMgr : Singleton<WeaponActConfMgr>
{
    const string ConfFile = "WeaponAct";

    /// <summary>Events at frame 0 would lie before the first step.</summary>
    const float FirstFrame = 0.1f;

    Dictionary<int, WeaponActConfGroup> mapConf = [];

    public WeaponActConfMgr() => ReloadConf();

    public WeaponActConfGroup? GetActConf(int nID) => mapConf.GetValueOrDefault(nID);

    /// <summary>Without a text, what is held stays.</summary>
    public void ReloadConf()
    {
        if (ConfigMgr.Instance.GetConfigText(ConfFile) is not { } text)
            return;

        _InitData(text);
        ConfigMgr.Instance.UnloadConfigText(text);
    }

    public void _InitData(TextAsset ta)
    {
        var doc = Xml.Parse(ta.Text, out string? error);
        if (error != null)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{ConfFile}: {error}", true);
            return;
        }
        var read = new Dictionary<int, WeaponActConfGroup>();
        foreach (XmlElement el in doc.GetElementsByTagName("WeaponAct"))
        {
            var group = new WeaponActConfGroup { id = Int(el, "id") };
            foreach (XmlElement state in el.GetElementsByTagName("State"))
                group.lstStateConf.Add(ReadState(state));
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
        var state = new WeaponActStateConf { idx = Int(el, "id") };
        if (XmlUtils.XmlGetOneImmChild(el, "Anim") is { } anim)
            state.anm.sAnm = anim.GetAttribute("name");
        foreach (XmlElement shoot in el.GetElementsByTagName("Shoot"))
            state.lstShoot.Add(
                new()
                {
                    frame = Frame(shoot),
                    shoot = Int(shoot, "ShootID"),
                    vOffset = GameUtils.String2FVector3(shoot.GetAttribute("Offset")),
                    vDir = GameUtils.String2FVector3(shoot.GetAttribute("Dir")),
                }
            );
        foreach (XmlElement effect in el.GetElementsByTagName("Effect"))
            state.lstEff.Add(
                new()
                {
                    frame = Frame(effect),
                    eff = effect.GetAttribute("Effect"),
                    sBindBone = effect.GetAttribute("bind"),
                }
            );
        foreach (XmlElement audio in el.GetElementsByTagName("Audio"))
            state.lstAudio.Add(
                new()
                {
                    frame = Frame(audio),
                    ev = audio.GetAttribute("event"),
                    vol = XmlUtils.XmlGetAttr_Float(audio, "vol", 1),
                }
            );
        foreach (XmlElement shake in el.GetElementsByTagName("CamShake"))
        {
            var conf = new BattleCameraShakeConfig();
            conf.ParseXml(shake);
            state.lstCamShake.Add(new() { frame = XmlUtils.XmlGetAttr_Float(shake, "frame"), conf = conf });
        }
        foreach (XmlElement call in el.GetElementsByTagName("ScriptCall"))
            state.lstCall.Add(
                new()
                {
                    frame = Frame(call),
                    sModule = call.GetAttribute("module"),
                    sFunction = call.GetAttribute("function"),
                    fps = new(call.GetAttribute("param")),
                }
            );
        return state;
    }

    static int Int(XmlElement el, string name) => XmlUtils.XmlReadAttr_Int(el, name, 0, ConfFile);

    static float Frame(XmlElement el) => MathF.Max(XmlUtils.XmlGetAttr_Float(el, "frame"), FirstFrame);
}
