using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

/// <summary>All pets, by the skill item that carries them.</summary>
public sealed class PetConfMgr
{
    const string File = "PetAct";

    static PetConfMgr? s_Instance;

    static PetConfMgr() => StaticState.Register(() => s_Instance = null);

    public static PetConfMgr Instance => s_Instance ??= new();

    public Dictionary<int, PetConf> mapConf { get; private set; } = [];

    PetConfMgr() => ReloadConf();

    public PetConf? GetPetConf(int id) => mapConf.GetValueOrDefault(id);

    /// <summary>Without a text, or with one that is none, all pets stay as they are.</summary>
    public void ReloadConf()
    {
        if (ConfigMgr.Instance.TakeXml(File) is { } doc)
            _InitData(doc);
    }

    void _InitData(XmlDocument doc)
    {
        var all = new Dictionary<int, PetConf>();
        foreach (var el in XmlGetAllChildElements(doc, "PetAct"))
        {
            var pet = _ParsePetAct(el);
            if (!all.TryAdd(pet.id, pet))
                LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{File}: more than one pet {pet.id}, the first stays");
        }
        mapConf = all;
    }

    static PetConf _ParsePetAct(XmlElement el)
    {
        var pet = new PetConf { id = el.Int("id"), track = el.Child("Track") is { } track ? _ParseTrack(track) : null };
        foreach (var state in XmlGetAllChildElements(el, "State"))
            pet.lstStateConf.Add(_ParseState(state));
        return pet;
    }

    static PetTrackConf _ParseTrack(XmlElement el) =>
        new()
        {
            beginfollowdist = el.Float("beginfollowdist"),
            followdist = el.Float("followdist"),
            speedmax = el.Float("speedmax"),
            accelerate = el.Float("accelerate"),
            brakedist = el.Float("brakedist"),
            blinkdist = el.Float("blinkdist", 9999),
            stickground = el.On("stickground"),
        };

    static PetStateConf _ParseState(XmlElement el)
    {
        var state = new PetStateConf
        {
            idx = el.Int("id"),
            frame = el.Float("frame"),
            stickground = el.On("stickground"),
            anm = new(el.Child("Anim")?.GetAttribute("name")),
        };
        state.lstShoot.AddRange(
            el.Descendants(
                "Shoot",
                static e => new PetShootConf(e.Frame(), e.Int("ShootID"), e.Vec3("Offset"), e.Vec3("Dir"), new())
            )
        );
        state.lstEff.AddRange(
            el.Descendants(
                "Effect",
                static e => new PetEffectConf(e.Frame(), e.GetAttribute("Effect"), e.GetAttribute("bind"))
            )
        );
        state.lstAudio.AddRange(
            el.Descendants("Audio", static e => new PetAudioConf(e.Frame(), e.GetAttribute("event"), e.Float("vol", 1)))
        );
        state.lstSkUstate.AddRange(el.Descendants("SkUstate", static e => new PetSkillUstate(e.Frame(), e.Int("id"))));
        state.lstCamShake.AddRange(
            el.Descendants("CamShake", static e => new PetCamShake(e.Float("frame"), _ParseShake(e)))
        );
        state.lstHide.AddRange(el.Descendants("Hide", _ParseHide));
        state.lstStateSwitch.AddRange(
            el.Descendants(
                "StateSwitch",
                static e => new PetStateSwitch
                {
                    frame = e.Float("frame"),
                    nDestState = e.Int("DestState"),
                    sCondition = e.GetAttribute("Condition"),
                    sModule = e.GetAttribute("ScriptModule"),
                    sFunction = e.GetAttribute("ScriptFunction"),
                    fps = new(e.GetAttribute("ScriptParam")),
                }
            )
        );
        state.lstCall.AddRange(
            el.Descendants(
                "ScriptCall",
                static e => new PetScriptCall
                {
                    frame = e.Frame(),
                    sModule = e.GetAttribute("module"),
                    sFunction = e.GetAttribute("function"),
                    fps = new(e.GetAttribute("param")),
                }
            )
        );
        return state;
    }

    static BattleCameraShakeConfig _ParseShake(XmlElement el)
    {
        var shake = new BattleCameraShakeConfig();
        shake.ParseXml(el);
        return shake;
    }

    /// <summary>A single number is both ends.</summary>
    static PetHide _ParseHide(XmlElement el) =>
        el.Floats("TimeRange") switch
        {
            [var at] => new() { fStartFrame = at, fEndFrame = at },
            [var from, var to, ..] => new() { fStartFrame = from, fEndFrame = to },
            _ => new(),
        };
}
