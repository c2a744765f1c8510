/*
 * Loads the pet table from XML into PetConf objects, which PetObj.Init looks up by the idx of its
 * skill item. The first use of Instance runs the constructor, which calls ReloadConf; that parses
 * each pet with its track, its states and their timed actions into a new dictionary, then swaps it
 * in. A pet keeps the PetConf it got in Init, so a reload reaches it only when Init runs again.
 */
using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

/// <summary>All pets, by the idx of their skill item.</summary>
public sealed class PetConfMgr
{
    const string File = "PetAct";

    static PetConfMgr? s_Instance;

    /// <summary>
    /// Registers a callback that drops the instance, so that the next use of Instance reads the
    /// table anew.
    /// </summary>
    static PetConfMgr() => StaticState.Register(() => s_Instance = null);

    public static PetConfMgr Instance => s_Instance ??= new();

    /// <summary>
    /// Starts empty, so lookups still work, and find nothing, if the very first load yields no
    /// document.
    /// </summary>
    public Dictionary<int, PetConf> mapConf { get; private set; } = [];

    PetConfMgr() => ReloadConf();

    /// <summary>
    /// Null for an unknown id; PetObj.Init then creates neither states nor a script object.
    /// </summary>
    public PetConf? GetPetConf(int id) => mapConf.GetValueOrDefault(id);

    /// <summary>Reads all pets from "PetAct". If that text is missing or malformed, the present pets stay.</summary>
    public void ReloadConf()
    {
        if (ConfigMgr.Instance.TakeXml(File) is { } doc)
            _InitData(doc);
    }

    void _InitData(XmlDocument doc)
    {
        // Filled apart from mapConf, so an exception while parsing leaves the present pets in
        // place.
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
        // States keep their document order, and duplicates are not filtered: PetObj.SetState
        // starts the first one whose idx matches.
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
        // The clip name is null without an "Anim" child, but empty when that child lacks the
        // "name" attribute.
        var state = new PetStateConf
        {
            idx = el.Int("id"),
            frame = el.Float("frame"),
            stickground = el.On("stickground"),
            anm = new(el.Child("Anim")?.GetAttribute("name")),
        };
        state.lstShoot.AddRange(el.Descendants("Shoot", _ParseShoot));
        state.lstEff.AddRange(el.Descendants("Effect", _ParseEffect));
        state.lstAudio.AddRange(el.Descendants("Audio", _ParseAudio));
        state.lstSkUstate.AddRange(el.Descendants("SkUstate", _ParseSkUstate));
        state.lstCamShake.AddRange(el.Descendants("CamShake", _ParseCamShake));
        // Values 10, 20, 30 give a range from 10 to 20, as further ones are ignored; no values
        // leave both ends at 0.
        state.lstHide.AddRange(el.Descendants("Hide", _ParseHide));
        state.lstStateSwitch.AddRange(el.Descendants("StateSwitch", _ParseStateSwitch));
        state.lstCall.AddRange(el.Descendants("ScriptCall", _ParseScriptCall));
        return state;
    }

    static PetShootConf _ParseShoot(XmlElement el) =>
        new(el.Frame(), el.Int("ShootID"), el.Vec3("Offset"), el.Vec3("Dir"), new());

    static PetEffectConf _ParseEffect(XmlElement el) =>
        new(el.Frame(), el.GetAttribute("Effect"), el.GetAttribute("bind"));

    static PetAudioConf _ParseAudio(XmlElement el) => new(el.Frame(), el.GetAttribute("event"), el.Float("vol", 1));

    static PetSkillUstate _ParseSkUstate(XmlElement el) => new(el.Frame(), el.Int("id"));

    static PetStateSwitch _ParseStateSwitch(XmlElement el) =>
        new()
        {
            frame = el.Float("frame"),
            nDestState = el.Int("DestState"),
            sCondition = el.GetAttribute("Condition"),
            sModule = el.GetAttribute("ScriptModule"),
            sFunction = el.GetAttribute("ScriptFunction"),
            fps = new(el.GetAttribute("ScriptParam")),
        };

    static PetScriptCall _ParseScriptCall(XmlElement el) =>
        new()
        {
            frame = el.Frame(),
            sModule = el.GetAttribute("module"),
            sFunction = el.GetAttribute("function"),
            fps = new(el.GetAttribute("param")),
        };

    static PetCamShake _ParseCamShake(XmlElement el)
    {
        // The shake reads its settings from the same element that holds the frame.
        var shake = new BattleCameraShakeConfig();
        shake.ParseXml(el);
        return new(el.Float("frame"), shake);
    }

    /// <summary>Reads a range of frames. A single number is both its start and its end.</summary>
    static PetHide _ParseHide(XmlElement el) =>
        el.Floats("TimeRange") switch
        {
            [var at] => new() { fStartFrame = at, fEndFrame = at },
            [var from, var to, ..] => new() { fStartFrame = from, fEndFrame = to },
            _ => new(),
        };
}
