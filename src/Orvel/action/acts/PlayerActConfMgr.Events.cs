/*
 * Builds the event objects of an act from their XML elements, and keeps no state between calls. A
 * parser reads a frame or a time range, then the other attributes, and returns a new object, which
 * PlayerActTimeLine can later test against its current step. Ranges are read in three ways: by
 * Span, by HasSpan, which accepts exactly two numbers, and by LongSpan, which takes the first two
 * of a longer list. Some kinds fill themselves through their own ParseXml, and _ParseExitConf
 * reuses other parsers for its child elements.
 */
using System.Xml;

namespace Orvel;

// What happens at the frames of an act.
public sealed partial class PlayerActConfMgr
{
    /// <summary>
    /// HitLag, HitShake and Box are optional children. Without them the fields keep what the
    /// constructor gave them. mBox is filled in place, so it must exist as soon as the object is
    /// created.
    /// </summary>
    static PlayerActAttackBoxConf _ParseAttBox(XmlElement el)
    {
        var span = el.Span();
        var box = new PlayerActAttackBoxConf
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            nHitGroup = el.Int("HitGroup"),
            nMaxHitPlayerCount = el.Int("MaxHit", 999),
            bFixPos = el.On("FixPos"),
        };
        if (el.Child("HitLag") is { } lag)
            box.mHitLagConf = new()
            {
                fDurationFrame = lag.Float("DurationFrame"),
                fTimeScale = lag.Float("TimeScale"),
                fForceToFrame = lag.Float("ForceToFrame", -1),
                nTargetEnable = lag.Int("TargetEnable", (int)PlayerActHitLagMode.Both),
            };
        if (el.Child("HitShake") is { } shake)
            box.mHitShakeConf = new()
            {
                x = shake.Float("x"),
                y = shake.Float("y"),
                fDurationFrame = shake.Float("DurationFrame"),
            };
        if (el.Child("Box") is { } bounds)
            box.mBox.ParseXml(bounds);
        return box;
    }

    /// <summary>
    /// The bounds are read from the event element itself, not from a Box child as in _ParseAttBox.
    /// _ProcHitBoxOverride puts mBox into Flags while the event is due; if several are due in one
    /// step, the last in the list wins.
    /// </summary>
    static PlayerActHitBoxOverrideConf _ParseHitBoxOverride(XmlElement el)
    {
        var span = el.Span();
        var box = new PlayerActHitBoxOverrideConf { fStartFrame = span.X, fEndFrame = span.Y };
        box.mBox.ParseXml(el);
        return box;
    }

    static PlayerActForceFieldConf _ParseForceField(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            ffconf = ForceFieldConf.ParseXml(el),
        };
    }

    static PlayerActShootConf _ParseActShoot(XmlElement el)
    {
        // A missing attribute reads as an empty string and so, like any unknown word, gives
        // target_select.
        var target = el.GetAttribute("TargetType") switch
        {
            "last_hit" => eShootTargetTypeConf.last_hit,
            "owner" => eShootTargetTypeConf.owner,
            _ => eShootTargetTypeConf.target_select,
        };
        // TargetIndex counts only for target_select; otherwise the index is 0, and _Shoot ignores
        // it for owner. EmitBoneTag has priority over EmitBone, because _Muzzle looks at the bone
        // only when the tag is empty.
        return new()
        {
            frame = el.Frame(),
            nShootID = el.Int("ShootID"),
            sBindTag = el.GetAttribute("EmitBoneTag"),
            sBindBone = el.GetAttribute("EmitBone"),
            vOffset = el.Vec3("Offset"),
            vDir = el.Vec3("Dir"),
            eTargetType = target,
            nTargetSel = target == eShootTargetTypeConf.target_select ? el.Int("TargetIndex") : 0,
            sShootTag = el.GetAttribute("Tag"),
            fDamageScale = el.Float("DamageScale", 1),
            fps = el.Params("Params"),
        };
    }

    static PlayerActAurora _ParseAurora(XmlElement el)
    {
        var aurora = new PlayerActAurora();
        aurora.ParseXml(el);
        return aurora;
    }

    /// <summary>
    /// An empty Effect name starts nothing, and an OverrideDuration of 0.01 or less leaves the
    /// effect its own life span. Both are decided later, in _StartActEffect and _SetLife.
    /// _ParseExitConf also uses this method for its Effect child.
    /// </summary>
    static PlayerActEffectConf _ParseEffect(XmlElement el) =>
        new()
        {
            fFrame = el.Frame(),
            sEffectPrefab = el.GetAttribute("Effect"),
            sBindName = el.GetAttribute("bind"),
            vOffset = el.Vec3("Offset"),
            fScale = el.Float("Scale", 1),
            fTimeScale = el.Float("TimeScale", 1),
            nHitStop = el.Int("HitStop"),
            nBindPos = el.Int("BindPos", -1),
            nHideFromOther = el.Int("HideFromOther"),
            fOverrideDuration = el.Float("OverrideDuration"),
        };

    static PlayerActSceneEffectConf _ParseSceneEffect(XmlElement el)
    {
        var effect = new PlayerActSceneEffectConf();
        effect.ParseXml(el);
        return effect;
    }

    static PlayerModelEffectConf _ParseMEffect(XmlElement el) =>
        new()
        {
            fFrame = el.Frame(),
            sEffectPrefab = el.GetAttribute("Effect"),
            nHitStop = el.Int("HitStop"),
            nHideFromOther = el.Int("HideFromOther"),
            fOverrideDuration = el.Float("OverrideDuration"),
        };

    static PlayerActScreenEffectConf _ParseScreenEffect(XmlElement el) =>
        new()
        {
            fFrame = el.Frame(),
            sEffectPrefab = el.GetAttribute("Effect"),
            nHideFromOther = el.Int("HideFromOther"),
            fPlaySpeed = el.Float("PlaySpeed", 1),
            fOverrideDuration = el.Float("OverrideDuration"),
        };

    static PlayerActScreenColorConf _ParseScreenColor(XmlElement el) =>
        new()
        {
            nType = el.Int("Type"),
            frame = el.Frame(),
            duration = el.Float("Duration"),
            clStart = el.Argb("ColorStart"),
            clEnd = el.Argb("ColorEnd"),
            nHideFromOther = el.Int("HideFromOther"),
        };

    static PlayerActUIEffectConf _ParseUIEffect(XmlElement el)
    {
        var effect = new PlayerActUIEffectConf();
        effect.ParseXml(el);
        return effect;
    }

    static PlayerActEffEventBroadcastConf _ParseEffEvent(XmlElement el)
    {
        var broadcast = new PlayerActEffEventBroadcastConf();
        broadcast.ParseXml(el);
        return broadcast;
    }

    /// <summary>
    /// Strength and Overlap default to 1, so an element without them adds a single stack at
    /// strength 1 when _ProcUstate passes the values on.
    /// </summary>
    static PlayerActUstate _ParseUstate(XmlElement el) =>
        new()
        {
            fFrame = el.Frame(),
            nID = el.Int("id"),
            fDuration = el.Float("Duration"),
            fStrength = el.Float("Strength", 1),
            nOverlap = el.Int("Overlap", 1),
        };

    /// <summary>
    /// Unlike in _ParseUstate, the id here is no ustate id. It is an index that _ProcSkillUstate
    /// gives to GetActUstate of the character's latest skill, which supplies the real id, duration,
    /// strength and probability.
    /// </summary>
    static PlayerActSkillUstate _ParseSkUstate(XmlElement el) => new() { fFrame = el.Frame(), nIndex = el.Int("id") };

    static PlayerActCamShake _ParseCamShake(XmlElement el)
    {
        var shake = new PlayerActCamShake { fFrame = el.Frame() };
        shake.conf.ParseXml(el);
        return shake;
    }

    static PlayerActSlowMotion _ParseSlowMotion(XmlElement el)
    {
        var slow = new PlayerActSlowMotion { fFrame = el.Frame() };
        slow.conf.ParseXml(el);
        return slow;
    }

    static PlayerActAudio _ParseActAudio(XmlElement el) =>
        new()
        {
            fFrame = el.Frame(),
            ev = el.GetAttribute("event"),
            vol = el.Float("vol", 1),
            tag = el.GetAttribute("tag"),
            tagreset = el.Int("tagreset"),
        };

    // Without a proper span these three do not count.
    static PlayerActInvincipal? _ParseInvincipal(XmlElement el) =>
        HasSpan(el, out float start, out float end) ? new() { fStartFrame = start, fEndFrame = end } : null;

    /// <summary>
    /// Only the number 1 sets bShow: a missing Show counts as 1, while 0 or 2 gives false.
    /// </summary>
    static PlayerActChangeShadow? _ParseChangeShadow(XmlElement el) =>
        HasSpan(el, out float start, out float end)
            ? new()
            {
                fStartFrame = start,
                fEndFrame = end,
                bShow = el.Int("Show", 1) == 1,
            }
            : null;

    /// <summary>
    /// Width and Margin fall back to the client settings as they are at the moment of reading. The
    /// numbers are stored in the event, so a later change of the settings does not reach acts
    /// already loaded.
    /// </summary>
    static PlayerActCheckPlayerCollide? _ParseCheckCollide(XmlElement el) =>
        !HasSpan(el, out float start, out float end)
            ? null
            : new()
            {
                fStartFrame = start,
                fEndFrame = end,
                fWidth = el.Float("Width", ClientSettings.fActCollideWidth),
                fMargin = el.Float("Margin", ClientSettings.fActCollideMargin),
            };

    static PlayerActBati _ParseBati(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            fLevel = el.Float("Level", 1),
        };
    }

    static PlayerActHideBody _ParseHideBody(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            bHideEffect = el.On("HideEffect"),
        };
    }

    static PlayerActHidePart _ParseHidePart(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            sPart = el.GetAttribute("part"),
        };
    }

    /// <summary>
    /// The two numbers have different units: fFrame is a frame of the act, while _HideOthers takes
    /// fDuration in seconds.
    /// </summary>
    static PlayerActHideOthers _ParseHideOthers(XmlElement el) =>
        new() { fFrame = el.Float("frame"), fDuration = el.Float("Duration") };

    static PlayerActTargetSelect _ParseTargetSelect(XmlElement el) =>
        new()
        {
            frame = el.Frame(),
            nMaxNum = el.Int("MaxNum", 1),
            fRadius = el.Float("Radius"),
            sOrder = el.GetAttribute("Order"),
            sFps = el.GetAttribute("params"),
        };

    static PlayerActBehitOverride _ParseBehitOverride(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            sModule = el.GetAttribute("module"),
            sFunction = el.GetAttribute("function"),
            fps = new(el.GetAttribute("params")),
        };
    }

    static PlayerActKillSelf _ParseKillSelf(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            bNotifyNPCKill = el.On("NotifyNPCKill"),
        };
    }

    /// <summary>
    /// With delta the value is added to the present face, otherwise it replaces it. At face 30, a
    /// value of 90 leads to 120 with delta and to 90 without.
    /// </summary>
    static PlayerActSetFace _ParseSetFace(XmlElement el) =>
        new()
        {
            frame = el.Frame(),
            fFace = el.Float("face"),
            bDeltaTurn = el.On("delta"),
        };

    /// <summary>
    /// fTurnSpeed is a limit per second: _ProcTurn multiplies it by dt, so 180 allows a turn of at
    /// most 9 in a step of 0.05 seconds. fDelta is added to the direction of the target, so the
    /// character can face beside it.
    /// </summary>
    static PlayerActRotateFaceToTarget _ParseRotateToTarget(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            fTurnSpeed = el.Float("speed"),
            fDelta = el.Float("deltaface"),
        };
    }

    static PlayerActDialog _ParseDialog(XmlElement el) =>
        new()
        {
            frame = el.Frame(),
            idx = el.Int("idx"),
            type = el.Int("type"),
        };

    static PlayerActFreeMove _ParseFreeMove(XmlElement el)
    {
        var span = el.Span();
        // One number serves both axes, and two are x and z: 0.5 gives 0.5 and 0.5, while 0.5 and 2
        // give 0.5 and 2. No number, or more than two, gives 0 for both, and _ProcFreeMove then
        // asks for a move at speed 0.
        var speed = el.Floats("SpeedMul");
        // _ProcFreeMove falls back to InputButton2 when the first input gives no direction. The
        // default of -1 means that there is no second input, and a negative index causes no move.
        var move = new PlayerActFreeMove
        {
            nInputIndex0 = el.Int("InputButton"),
            nInputIndex1 = el.Int("InputButton2", -1),
            fStartFrame = span.X,
            fEndFrame = span.Y,
            fSpeedMulx = speed.Length is 1 or 2 ? speed[0] : 0,
            fSpeedMulz = speed.Length is 1 or 2 ? speed[^1] : 0,
            bAutoTurn = el.Int("AutoTurn") == 1,
            bMoveWithoutInput = el.Int("MoveWithoutInput") == 1,
        };
        // Without a hint, bAIHint and the range keep their defaults. bAIHint therefore tells a
        // missing hint from one whose range is 0 to 0.
        if (el.Descendant("AIHint") is not { } hint)
            return move;

        var range = hint.Vec2("Range");
        move.bAIHint = true;
        move.bAIHint_EnsureTarget = hint.On("EnsureTarget");
        move.fAIHint_RangeMin = range.X;
        move.fAIHint_RangeMax = range.Y;
        return move;
    }

    /// <summary>
    /// Both words are matched without regard to case. An unknown or missing Style gives
    /// S_ALPHA_COLOR_TEX, and an unknown or missing HidePart gives HP_NONE. ToLowerInvariant keeps
    /// the match independent of the system language.
    /// </summary>
    static PlayerGhostConf _ParseGhostConf(XmlElement el) =>
        new()
        {
            fFrame = el.Frame(),
            gsp = new()
            {
                eStyle = (int)(
                    el.GetAttribute("Style").Equals("alphacolor", StringComparison.OrdinalIgnoreCase)
                        ? PlayerGhost.STYLE.S_ALPHA_COLOR
                        : PlayerGhost.STYLE.S_ALPHA_COLOR_TEX
                ),
                eHide = (int)(
                    el.GetAttribute("HidePart").ToLowerInvariant() switch
                    {
                        "body" => PlayerGhost.HIDEPART.HP_BODY,
                        "weapon" => PlayerGhost.HIDEPART.HP_WEAPON,
                        _ => PlayerGhost.HIDEPART.HP_NONE,
                    }
                ),
                cStart = el.Argb("ColorStart"),
                cEnd = el.Argb("ColorEnd"),
                fLifeTime = el.Float("LifeTime"),
                fScaleStart = el.Float("ScaleStart", 1),
                fScaleEnd = el.Float("ScaleEnd", 1),
                sAnm = el.GetAttribute("AnmOverride"),
                fAnmFrame = el.Float("AnmFrameOverride"),
                vOffset = el.Vec3("Offset"),
            },
        };

    static PlayerActPostEffectConf _ParsePostEffect(XmlElement el)
    {
        var effect = new PlayerActPostEffectConf();
        effect.ParseXml(el);
        return effect;
    }

    static PlayerActPetSkillConf _ParsePetSkill(XmlElement el)
    {
        var skill = new PlayerActPetSkillConf();
        skill.ParseXml(el);
        return skill;
    }

    /// <summary>
    /// LongSpan accepts a list of more than two numbers, which HasSpan would refuse; with fewer
    /// than two, start and end are both 0.
    /// </summary>
    static PlayerActWingConf _ParseWing(XmlElement el)
    {
        var (start, end) = LongSpan(el);
        return new()
        {
            fStartFrame = start,
            fEndFrame = end,
            state = el.Int("State"),
        };
    }

    static PlayerActDynamicBoneConf _ParseDynBone(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            bEnableSimulation = el.NotOff("EnableSimulation"),
        };
    }

    /// <summary>
    /// A null state set means that its attribute gave no numbers. mEff and mAudio get a default
    /// object when their child is missing, whereas mGhost and mScriptCall are then null and need a
    /// check before use.
    /// </summary>
    static PlayerActStateExitConf _ParseExitConf(XmlElement el)
    {
        var (start, end) = LongSpan(el);
        return new()
        {
            fStartFrame = start,
            fEndFrame = end,
            mapAllowStateParams = Set(el, "DestState"),
            mapDisallowStateParams = Set(el, "NoDestState"),
            mEff = el.Child("Effect") is { } effect ? _ParseEffect(effect) : new(),
            mAudio = el.Child("Audio") is { } audio ? _ParseActAudio(audio) : new(),
            mGhost = el.Child("Ghost") is { } ghost ? _ParseGhostConf(ghost) : null,
            mScriptCall = el.Child("ScriptCall") is { } call ? _ParseScriptCall(call) : null,
        };
    }

    /// <summary>Nothing asks for it yet.</summary>
    public static PlayerBoundsPushConf ParseBoundsPushConf(XmlElement el) =>
        new()
        {
            fFrame = el.Frame(),
            fPushX = el.Float("x"),
            fPushZ = el.Float("z"),
        };

    /// <summary>
    /// For 5 and 10, returns true with start 5 and end 10. One number or three return false with 0
    /// and 0, and the callers then drop the event by returning null.
    /// </summary>
    static bool HasSpan(XmlElement el, out float start, out float end)
    {
        var numbers = el.Floats("TimeRange");
        bool isSpan = numbers.Length == 2;
        start = isSpan ? numbers[0] : 0;
        end = isSpan ? numbers[1] : 0;
        return isSpan;
    }

    /// <summary>The first two numbers, however many follow.</summary>
    static (float, float) LongSpan(XmlElement el) =>
        el.Floats("TimeRange") is [var from, var to, ..] ? (from, to) : default;

    /// <summary>
    /// Gives null instead of an empty set, so that readers can tell no list from a list. Repeated
    /// numbers collapse: 3, 5, 3 becomes 3 and 5.
    /// </summary>
    static HashSet<int>? Set(XmlElement el, string name) => el.Ints(name) is { Length: > 0 } all ? [.. all] : null;
}
