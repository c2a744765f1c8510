using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

// What happens at the frames of an act.
public sealed partial class PlayerActConfMgr
{
    static PlayerActAttackBoxConf _ParseAttBox(XmlElement el)
    {
        var span = Span(el);
        var box = new PlayerActAttackBoxConf
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            nHitGroup = XmlGetAttr_Int(el, "HitGroup"),
            nMaxHitPlayerCount = XmlGetAttr_Int(el, "MaxHit", 999),
            bFixPos = On(el, "FixPos"),
        };
        if (XmlGetOneImmChild(el, "HitLag") is { } lag)
            box.mHitLagConf = new()
            {
                fDurationFrame = XmlGetAttr_Float(lag, "DurationFrame"),
                fTimeScale = XmlGetAttr_Float(lag, "TimeScale"),
                fForceToFrame = XmlGetAttr_Float(lag, "ForceToFrame", -1),
                nTargetEnable = XmlGetAttr_Int(lag, "TargetEnable", (int)PlayerActHitLagMode.Both),
            };
        if (XmlGetOneImmChild(el, "HitShake") is { } shake)
            box.mHitShakeConf = new()
            {
                x = XmlGetAttr_Float(shake, "x"),
                y = XmlGetAttr_Float(shake, "y"),
                fDurationFrame = XmlGetAttr_Float(shake, "DurationFrame"),
            };
        if (XmlGetOneImmChild(el, "Box") is { } bounds)
            box.mBox.ParseXml(bounds);
        return box;
    }

    static PlayerActHitBoxOverrideConf _ParseHitBoxOverride(XmlElement el)
    {
        var span = Span(el);
        var box = new PlayerActHitBoxOverrideConf { fStartFrame = span.X, fEndFrame = span.Y };
        box.mBox.ParseXml(el);
        return box;
    }

    static PlayerActForceFieldConf _ParseForceField(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            ffconf = ForceFieldConf.ParseXml(el),
        };
    }

    static PlayerActShootConf _ParseActShoot(XmlElement el)
    {
        var target = el.GetAttribute("TargetType") switch
        {
            "last_hit" => eShootTargetTypeConf.last_hit,
            "owner" => eShootTargetTypeConf.owner,
            _ => eShootTargetTypeConf.target_select,
        };
        return new()
        {
            frame = Frame(el),
            nShootID = XmlGetAttr_Int(el, "ShootID"),
            sBindTag = el.GetAttribute("EmitBoneTag"),
            sBindBone = el.GetAttribute("EmitBone"),
            vOffset = GameUtils.String2Vector3(el.GetAttribute("Offset")),
            vDir = GameUtils.String2Vector3(el.GetAttribute("Dir")),
            eTargetType = target,
            nTargetSel = target == eShootTargetTypeConf.target_select ? XmlGetAttr_Int(el, "TargetIndex") : 0,
            sShootTag = el.GetAttribute("Tag"),
            fDamageScale = XmlGetAttr_Float(el, "DamageScale", 1),
            fps = el.GetAttribute("Params") is { Length: > 0 } text ? new(text) : null,
        };
    }

    static PlayerActAurora _ParseAurora(XmlElement el)
    {
        var aurora = new PlayerActAurora();
        aurora.ParseXml(el);
        return aurora;
    }

    static PlayerActEffectConf _ParseEffect(XmlElement el) =>
        new()
        {
            fFrame = Frame(el),
            sEffectPrefab = el.GetAttribute("Effect"),
            sBindName = el.GetAttribute("bind"),
            vOffset = GameUtils.String2Vector3(el.GetAttribute("Offset")),
            fScale = XmlGetAttr_Float(el, "Scale", 1),
            fTimeScale = XmlGetAttr_Float(el, "TimeScale", 1),
            nHitStop = XmlGetAttr_Int(el, "HitStop"),
            nBindPos = XmlGetAttr_Int(el, "BindPos", -1),
            nHideFromOther = XmlGetAttr_Int(el, "HideFromOther"),
            fOverrideDuration = XmlGetAttr_Float(el, "OverrideDuration"),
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
            fFrame = Frame(el),
            sEffectPrefab = el.GetAttribute("Effect"),
            nHitStop = XmlGetAttr_Int(el, "HitStop"),
            nHideFromOther = XmlGetAttr_Int(el, "HideFromOther"),
            fOverrideDuration = XmlGetAttr_Float(el, "OverrideDuration"),
        };

    static PlayerActScreenEffectConf _ParseScreenEffect(XmlElement el) =>
        new()
        {
            fFrame = Frame(el),
            sEffectPrefab = el.GetAttribute("Effect"),
            nHideFromOther = XmlGetAttr_Int(el, "HideFromOther"),
            fPlaySpeed = XmlGetAttr_Float(el, "PlaySpeed", 1),
            fOverrideDuration = XmlGetAttr_Float(el, "OverrideDuration"),
        };

    static PlayerActScreenColorConf _ParseScreenColor(XmlElement el) =>
        new()
        {
            nType = XmlGetAttr_Int(el, "Type"),
            frame = Frame(el),
            duration = XmlGetAttr_Float(el, "Duration"),
            clStart = GameUtils.StringHex2Color(el.GetAttribute("ColorStart")),
            clEnd = GameUtils.StringHex2Color(el.GetAttribute("ColorEnd")),
            nHideFromOther = XmlGetAttr_Int(el, "HideFromOther"),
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

    static PlayerActUstate _ParseUstate(XmlElement el) =>
        new()
        {
            fFrame = Frame(el),
            nID = XmlGetAttr_Int(el, "id"),
            fDuration = XmlGetAttr_Float(el, "Duration"),
            fStrength = XmlGetAttr_Float(el, "Strength", 1),
            nOverlap = XmlGetAttr_Int(el, "Overlap", 1),
        };

    static PlayerActSkillUstate _ParseSkUstate(XmlElement el) =>
        new() { fFrame = Frame(el), nIndex = XmlGetAttr_Int(el, "id") };

    static PlayerActCamShake _ParseCamShake(XmlElement el)
    {
        var shake = new PlayerActCamShake { fFrame = Frame(el) };
        shake.conf.ParseXml(el);
        return shake;
    }

    static PlayerActSlowMotion _ParseSlowMotion(XmlElement el)
    {
        var slow = new PlayerActSlowMotion { fFrame = Frame(el) };
        slow.conf.ParseXml(el);
        return slow;
    }

    static PlayerActAudio _ParseActAudio(XmlElement el) =>
        new()
        {
            fFrame = Frame(el),
            ev = el.GetAttribute("event"),
            vol = XmlGetAttr_Float(el, "vol", 1),
            tag = el.GetAttribute("tag"),
            tagreset = XmlGetAttr_Int(el, "tagreset"),
        };

    // Without a proper span these three do not count.
    static PlayerActInvincipal? _ParseInvincipal(XmlElement el) =>
        HasSpan(el, out float start, out float end) ? new() { fStartFrame = start, fEndFrame = end } : null;

    static PlayerActChangeShadow? _ParseChangeShadow(XmlElement el) =>
        HasSpan(el, out float start, out float end)
            ? new()
            {
                fStartFrame = start,
                fEndFrame = end,
                bShow = XmlGetAttr_Int(el, "Show", 1) == 1,
            }
            : null;

    static PlayerActCheckPlayerCollide? _ParseCheckCollide(XmlElement el) =>
        !HasSpan(el, out float start, out float end)
            ? null
            : new()
            {
                fStartFrame = start,
                fEndFrame = end,
                fWidth = XmlGetAttr_Float(el, "Width", ClientSettings.fActCollideWidth),
                fMargin = XmlGetAttr_Float(el, "Margin", ClientSettings.fActCollideMargin),
            };

    static PlayerActBati _ParseBati(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            fLevel = XmlGetAttr_Float(el, "Level", 1),
        };
    }

    static PlayerActHideBody _ParseHideBody(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            bHideEffect = On(el, "HideEffect"),
        };
    }

    static PlayerActHidePart _ParseHidePart(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            sPart = el.GetAttribute("part"),
        };
    }

    static PlayerActHideOthers _ParseHideOthers(XmlElement el) =>
        new() { fFrame = XmlGetAttr_Float(el, "frame"), fDuration = XmlGetAttr_Float(el, "Duration") };

    static PlayerActTargetSelect _ParseTargetSelect(XmlElement el) =>
        new()
        {
            frame = Frame(el),
            nMaxNum = XmlGetAttr_Int(el, "MaxNum", 1),
            fRadius = XmlGetAttr_Float(el, "Radius"),
            sOrder = el.GetAttribute("Order"),
            sFps = el.GetAttribute("params"),
        };

    static PlayerActBehitOverride _ParseBehitOverride(XmlElement el)
    {
        var span = Span(el);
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
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            bNotifyNPCKill = On(el, "NotifyNPCKill"),
        };
    }

    static PlayerActSetFace _ParseSetFace(XmlElement el) =>
        new()
        {
            frame = Frame(el),
            fFace = XmlGetAttr_Float(el, "face"),
            bDeltaTurn = On(el, "delta"),
        };

    static PlayerActRotateFaceToTarget _ParseRotateToTarget(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            fTurnSpeed = XmlGetAttr_Float(el, "speed"),
            fDelta = XmlGetAttr_Float(el, "deltaface"),
        };
    }

    static PlayerActDialog _ParseDialog(XmlElement el) =>
        new()
        {
            frame = Frame(el),
            idx = XmlGetAttr_Int(el, "idx"),
            type = XmlGetAttr_Int(el, "type"),
        };

    static PlayerActFreeMove _ParseFreeMove(XmlElement el)
    {
        var span = Span(el);
        var speed = GameUtils.String2FloatList(el.GetAttribute("SpeedMul"));
        var move = new PlayerActFreeMove
        {
            nInputIndex0 = XmlGetAttr_Int(el, "InputButton"),
            nInputIndex1 = XmlGetAttr_Int(el, "InputButton2", -1),
            fStartFrame = span.X,
            fEndFrame = span.Y,
            fSpeedMulx = speed.Length is 1 or 2 ? speed[0] : 0,
            fSpeedMulz = speed.Length is 1 or 2 ? speed[^1] : 0,
            bAutoTurn = XmlGetAttr_Int(el, "AutoTurn") == 1,
            bMoveWithoutInput = XmlGetAttr_Int(el, "MoveWithoutInput") == 1,
        };
        if (XmlGetOneChildElement(el, "AIHint") is not { } hint)
            return move;

        var range = GameUtils.String2Vector2(hint.GetAttribute("Range"));
        (move.bAIHint, move.bAIHint_EnsureTarget) = (true, On(hint, "EnsureTarget"));
        move.fAIHint_RangeMin = range.X;
        move.fAIHint_RangeMax = range.Y;
        return move;
    }

    static PlayerGhostConf _ParseGhostConf(XmlElement el) =>
        new()
        {
            fFrame = Frame(el),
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
                cStart = GameUtils.StringHex2Color(el.GetAttribute("ColorStart")),
                cEnd = GameUtils.StringHex2Color(el.GetAttribute("ColorEnd")),
                fLifeTime = XmlGetAttr_Float(el, "LifeTime"),
                fScaleStart = XmlGetAttr_Float(el, "ScaleStart", 1),
                fScaleEnd = XmlGetAttr_Float(el, "ScaleEnd", 1),
                sAnm = el.GetAttribute("AnmOverride"),
                fAnmFrame = XmlGetAttr_Float(el, "AnmFrameOverride"),
                vOffset = GameUtils.String2Vector3(el.GetAttribute("Offset")),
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

    static PlayerActWingConf _ParseWing(XmlElement el)
    {
        var (start, end) = LongSpan(el);
        return new()
        {
            fStartFrame = start,
            fEndFrame = end,
            state = XmlGetAttr_Int(el, "State"),
        };
    }

    static PlayerActDynamicBoneConf _ParseDynBone(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            bEnableSimulation = !Off(el, "EnableSimulation"),
        };
    }

    static PlayerActStateExitConf _ParseExitConf(XmlElement el)
    {
        var (start, end) = LongSpan(el);
        return new()
        {
            fStartFrame = start,
            fEndFrame = end,
            mapAllowStateParams = Set(el, "DestState"),
            mapDisallowStateParams = Set(el, "NoDestState"),
            mEff = XmlGetOneImmChild(el, "Effect") is { } effect ? _ParseEffect(effect) : new(),
            mAudio = XmlGetOneImmChild(el, "Audio") is { } audio ? _ParseActAudio(audio) : new(),
            mGhost = XmlGetOneImmChild(el, "Ghost") is { } ghost ? _ParseGhostConf(ghost) : null,
            mScriptCall = XmlGetOneImmChild(el, "ScriptCall") is { } call ? _ParseScriptCall(call) : null,
        };
    }

    /// <summary>Nothing asks for it yet.</summary>
    public static PlayerBoundsPushConf ParseBoundsPushConf(XmlElement el) =>
        new()
        {
            fFrame = Frame(el),
            fPushX = XmlGetAttr_Float(el, "x"),
            fPushZ = XmlGetAttr_Float(el, "z"),
        };

    static bool HasSpan(XmlElement el, out float start, out float end)
    {
        var numbers = GameUtils.String2FloatList(el.GetAttribute("TimeRange"));
        (start, end) = numbers is [var from, var to] ? (from, to) : default;
        return numbers.Length == 2;
    }

    /// <summary>The first two numbers, however many follow.</summary>
    static (float, float) LongSpan(XmlElement el) =>
        GameUtils.String2FloatList(el.GetAttribute("TimeRange")) is [var from, var to, ..] ? (from, to) : default;

    static HashSet<int>? Set(XmlElement el, string name) =>
        GameUtils.String2IntList(el.GetAttribute(name)) is { Length: > 0 } all ? [.. all] : null;
}
