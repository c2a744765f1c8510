/*
 * Holds the data of one act and reads its events from XML. ReadEvents calls Read once for each
 * kind of event, and Read has ReadOne turn an element into a record. Every record read ends up in
 * two places, the typed array of its kind and the common list behind Events. Code that needs one
 * kind uses the array, and code that treats all events alike uses Events.
 */
using System.Xml;

namespace Orvel;

/// <summary>
/// One move of a character: its parts, and what happens at which frame. All characters that play it share it, so it
/// must not change once it has been read.
/// </summary>
public sealed class PlayerActConf
{
    /// <summary>
    /// Shares its records with the typed arrays. Replacing an array later does not change this
    /// list.
    /// </summary>
    readonly List<IActEvent> events = [];

    public int nID;
    public float fActSpeed = 1;

    /// <summary>The skill slot whose speed factor from ustates applies to this act; 0 for none.</summary>
    public int nSkillChain;
    /// <summary>
    /// Not filled by ReadEvents, and its parts do not appear in Events.
    /// </summary>
    public PlayerSubActConf[] arSubAct = [];
    public PlayerActAttackBoxConf[] arAttackBox = [];
    public PlayerStateSwitchConf[] arPlayerStateSwitch = [];
    public PlayerActShootConf[] arShootConf = [];
    public PlayerActForceFieldConf[] arFFieldConf = [];
    public PlayerActAurora[] arAuroraConf = [];
    public PlayerActEffectConf[] arEffectConf = [];
    public PlayerActSceneEffectConf[] arSceneEffectConf = [];
    public PlayerModelEffectConf[] arMEffectConf = [];
    public PlayerActScreenEffectConf[] arScreenEffectConf = [];
    public PlayerActUIEffectConf[] arUIEffectConf = [];
    public PlayerActScreenColorConf[] arScreenColorEffConf = [];
    public PlayerActEffEventBroadcastConf[] arEffEvBroadCastConf = [];
    public PlayerActUstate[] arUstateConf = [];
    public PlayerActSkillUstate[] arSkUstateConf = [];
    public PlayerActCamShake[] arCamShake = [];
    public PlayerActSlowMotion[] arSlowMotion = [];
    public PlayerActAudio[] arAudio = [];
    public PlayerActTargetSelect[] arTargetSel = [];
    public PlayerActBehitOverride[] arBehitOverride = [];
    public PlayerActScriptCallConf[] arScriptCall = [];
    public PlayerActInvincipal[] arInvincipal = [];
    public PlayerActBati[] arBati = [];
    public PlayerActHideBody[] arHideBody = [];
    public PlayerActHideOthers[] arHideOthers = [];
    public PlayerActCheckPlayerCollide[] arCheckCol = [];
    public PlayerActFreeMove[] arFreeMove = [];
    public PlayerActKillSelf[] arKillSelf = [];
    public PlayerActHidePart[] arHidePart = [];
    public PlayerActChangeShadow[] arChangeShadow = [];
    public PlayerActSetFace[] arSetFace = [];
    public PlayerActRotateFaceToTarget[] arRotateToTarget = [];
    public PlayerActDialog[] arDlg = [];
    public PlayerGhostConf[] arGhostConf = [];

    // The time line plays neither post effects nor pet skills.
    public PlayerActPostEffectConf[] arPostEff = [];
    public PlayerActWingConf[] arWingConf = [];
    public PlayerActPetSkillConf[] arPetSkillConf = [];
    public PlayerActStateExitConf[] arExitConf = [];
    public PlayerActHitBoxOverrideConf[] arHitBox = [];
    public PlayerActDynamicBoneConf[] arDynBone = [];

    /// <summary>All events of the act, of every kind.</summary>
    internal IReadOnlyList<IActEvent> Events => events;

    /// <summary>
    /// Events ends up grouped by kind in the order of these calls, not sorted by frame: a Shoot at
    /// frame 2 comes after an AttackBox at frame 10. A new kind needs both an array field and a
    /// call here, or its elements are never read. Call this once per act, since a second call would
    /// replace the arrays but append to the list, leaving the old events in it.
    /// </summary>
    internal void ReadEvents(XmlElement el)
    {
        Read(el, "StateSwitch", out arPlayerStateSwitch);
        Read(el, "AttackBox", out arAttackBox);
        Read(el, "Shoot", out arShootConf);
        Read(el, "Aurora", out arAuroraConf);
        Read(el, "ForceField", out arFFieldConf);
        Read(el, "Effect", out arEffectConf);
        Read(el, "SceneEffect", out arSceneEffectConf);
        Read(el, "MEffect", out arMEffectConf);
        Read(el, "ScreenEffect", out arScreenEffectConf);
        Read(el, "ScreenColor", out arScreenColorEffConf);
        Read(el, "UIEffect", out arUIEffectConf);
        Read(el, "EEvBroadcast", out arEffEvBroadCastConf);
        Read(el, "Ustate", out arUstateConf);
        Read(el, "SkillUstate", out arSkUstateConf);
        Read(el, "CamShake", out arCamShake);
        Read(el, "SlowMotion", out arSlowMotion);
        Read(el, "Audio", out arAudio);
        Read(el, "Invincipal", out arInvincipal);
        Read(el, "Bati", out arBati);
        Read(el, "HideBody", out arHideBody);
        Read(el, "HideOthers", out arHideOthers);
        Read(el, "ChangeShadow", out arChangeShadow);
        Read(el, "CheckPlayerCollide", out arCheckCol);
        Read(el, "TargetSelect", out arTargetSel);
        Read(el, "BehitOverride", out arBehitOverride);
        Read(el, "ScriptCall", out arScriptCall);
        Read(el, "KillSelf", out arKillSelf);
        Read(el, "SetFace", out arSetFace);
        Read(el, "RotateToTarget", out arRotateToTarget);
        Read(el, "Dialog", out arDlg);
        Read(el, "HidePart", out arHidePart);
        Read(el, "FreeMove", out arFreeMove);
        Read(el, "Ghost", out arGhostConf);
        Read(el, "PostEffect", out arPostEff);
        Read(el, "Wing", out arWingConf);
        Read(el, "PetSkill", out arPetSkillConf);
        Read(el, "ExitConf", out arExitConf);
        Read(el, "HitBox", out arHitBox);
        Read(el, "DynBone", out arDynBone);
    }

    /// <summary>
    /// The out parameter lets one call fill the field and fixes T from the field's type, so the
    /// element name is all that ties a field to its XML.
    /// </summary>
    void Read<T>(XmlElement el, string name, out T[] kind)
        where T : class, IActEvent, new()
    {
        kind = el.Children(name, ReadOne<T>);
        // Works without a cast because T is a reference type, so an array of T also serves as a
        // sequence of IActEvent.
        events.AddRange(kind);
    }

    /// <summary>
    /// Gives null for an element that does not count, so that no record is made of it.
    /// </summary>
    static T? ReadOne<T>(XmlElement el)
        where T : class, IActEvent, new()
    {
        var record = new T();
        // Asked before ParseXml, so the record still has its default values here and the answer
        // has to come from the element.
        if (!record.Counts(el))
            return null;

        record.ParseXml(el);
        return record;
    }
}
