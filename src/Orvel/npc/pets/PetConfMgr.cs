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
        var pet = new PetConf
        {
            id = Int(el, "id"),
            track = XmlGetOneImmChild(el, "Track") is { } track ? _ParseTrack(track) : null,
        };
        foreach (var state in XmlGetAllChildElements(el, "State"))
            pet.lstStateConf.Add(_ParseState(state));
        return pet;
    }

    static PetTrackConf _ParseTrack(XmlElement el) =>
        new()
        {
            beginfollowdist = XmlGetAttr_Float(el, "beginfollowdist"),
            followdist = XmlGetAttr_Float(el, "followdist"),
            speedmax = XmlGetAttr_Float(el, "speedmax"),
            accelerate = XmlGetAttr_Float(el, "accelerate"),
            brakedist = XmlGetAttr_Float(el, "brakedist"),
            blinkdist = XmlGetAttr_Float(el, "blinkdist", 9999),
            stickground = el.GetAttribute("stickground") == "1",
        };

    static PetStateConf _ParseState(XmlElement el)
    {
        var state = new PetStateConf
        {
            idx = Int(el, "id"),
            frame = XmlGetAttr_Float(el, "frame"),
            stickground = el.GetAttribute("stickground") == "1",
            anm = new(XmlGetOneImmChild(el, "Anim")?.GetAttribute("name")),
        };
        Read(
            el,
            "Shoot",
            state.lstShoot,
            static e => new(Frame(e), Int(e, "ShootID"), Vector(e, "Offset"), Vector(e, "Dir"), new())
        );
        Read(el, "Effect", state.lstEff, static e => new(Frame(e), e.GetAttribute("Effect"), e.GetAttribute("bind")));
        Read(
            el,
            "Audio",
            state.lstAudio,
            static e => new(Frame(e), e.GetAttribute("event"), XmlGetAttr_Float(e, "vol", 1))
        );
        Read(el, "SkUstate", state.lstSkUstate, static e => new(Frame(e), Int(e, "id")));
        Read(el, "CamShake", state.lstCamShake, static e => new(XmlGetAttr_Float(e, "frame"), _ParseShake(e)));
        Read(el, "Hide", state.lstHide, _ParseHide);
        Read(
            el,
            "StateSwitch",
            state.lstStateSwitch,
            static e =>
                new()
                {
                    frame = XmlGetAttr_Float(e, "frame"),
                    nDestState = Int(e, "DestState"),
                    sCondition = e.GetAttribute("Condition"),
                    sModule = e.GetAttribute("ScriptModule"),
                    sFunction = e.GetAttribute("ScriptFunction"),
                    fps = new(e.GetAttribute("ScriptParam")),
                }
        );
        Read(
            el,
            "ScriptCall",
            state.lstCall,
            static e =>
                new()
                {
                    frame = Frame(e),
                    sModule = e.GetAttribute("module"),
                    sFunction = e.GetAttribute("function"),
                    fps = new(e.GetAttribute("param")),
                }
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
        GameUtils.String2FloatList(el.GetAttribute("TimeRange")) switch
        {
            [var at] => new() { fStartFrame = at, fEndFrame = at },
            [var from, var to, ..] => new() { fStartFrame = from, fEndFrame = to },
            _ => new(),
        };

    static void Read<T>(XmlElement state, string name, List<T> into, Func<XmlElement, T> parse)
    {
        foreach (var el in XmlGetAllChildElements(state, name))
            into.Add(parse(el));
    }

    /// <summary>What happens at the very start is moved into the first step, which begins after frame 0.</summary>
    static float Frame(XmlElement el) => MathF.Max(XmlGetAttr_Float(el, "frame"), 0.1f);

    static int Int(XmlElement el, string name) => XmlReadAttr_Int(el, name, 0, File);

    static Vector3 Vector(XmlElement el, string name) => GameUtils.String2Vector3(el.GetAttribute(name));
}
