/*
 * Turns the XML of one configuration text into a group of acts. _LoadConf hands the root element
 * to _ParseAnmType, which calls _ParseAnm for each Anm child. That method reads the act's own
 * attributes, then its sub-acts through _ParseSubAct, and then has the act read its events. The
 * parsers are static and fill only objects they have created, so nothing reaches mapActGroup
 * before _LoadConf stores the finished group.
 */
using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

// Reads one act and its sub-acts. The events of an act read themselves.
public sealed partial class PlayerActConfMgr
{
    /// <summary>
    /// The first act with a given id wins: of two acts with id 7, the second is logged and dropped,
    /// and the loop goes on.
    /// </summary>
    static PlayerActConfGroup _ParseAnmType(XmlElement el, int id)
    {
        var group = new PlayerActConfGroup { nGroupID = id };
        foreach (var anm in XmlGetImmChild(el, "Anm"))
        {
            var act = _ParseAnm(anm);
            if (!group.mapActConf.TryAdd(act.nID, act))
                LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"Error@Act{act.nID},{id} duplicate");
        }
        return group;
    }

    /// <summary>
    /// Reads one act. A malformed value affects only its own attribute. After any other failure, what was not read yet
    /// keeps its default.
    /// </summary>
    static PlayerActConf _ParseAnm(XmlElement el)
    {
        var act = new PlayerActConf();
        try
        {
            // Read first, so that the error message below can name the act if a later read fails.
            act.nID = el.Int("id");
            act.fActSpeed = el.Float("ActSpeed", 1);
            act.nSkillChain = el.Int("SkillChain");
            act.arSubAct = el.Children("SubAct", _ParseSubAct);
            act.ReadEvents(el);
        }
        catch (Exception e)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"AnmError:{act.nID}:{e.Message}");
        }
        // Reached after a failure too, so _ParseAnmType still files the partly read act under the
        // id it has by then.
        return act;
    }

    /// <summary>
    /// The main clip comes from attributes of the SubAct element itself and the alternatives from
    /// AnmAlt elements; _ParseSubActAnm reads both. A missing or unknown MoveMode means ground.
    /// Bounce, Motion and ScriptCallStart are optional: without the element, the field is null.
    /// </summary>
    static PlayerSubActConf _ParseSubAct(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            nIndex = el.Int("id"),
            fStartFrame = span.Start,
            fEndFrame = span.End,
            mAnm = _ParseSubActAnm(el),
            arAnmAlt = el.Descendants("AnmAlt", _ParseSubActAnm),
            eMoveMode = el.GetAttribute("MoveMode") switch
            {
                "fly" => ePlayerSubActMoveMode.fly,
                "fall" => ePlayerSubActMoveMode.grav_fly,
                _ => ePlayerSubActMoveMode.ground,
            },
            bStopAtFrameEnd = el.NotOff("StopOnEnd"),
            bStopOnGroundAndFall = el.On("StopOnGroundAndFall"),
            bStopOnGround = el.On("StopOnGround"),
            bStopOnFall = el.On("StopOnFall"),
            bStopOnScriptMotionEnd = el.On("StopOnScriptMotionEnd"),
            nStopOnUstateEnd = el.Int("StopOnUstateEnd"),
            mBounce = el.Descendant("Bounce") is { } bounce ? _ParseBounce(bounce) : null,
            vFallSpeedAdd = el.Vec2("FallSpeedAdd"),
            vStartPosOffset = el.Vec2("StartPosOffset"),
            bIsLieState = el.On("IsLie"),
            bHurtSlow = el.On("HurtSlow"),
            bEndTurn = el.On("EndTurn"),
            bWarningBar = el.On("WarningBar"),
            bLockCameraY = el.On("LockCamY"),
            eBoundMode = (ePlayerSubActBoundMode)el.Int("BoundMode"),
            mMotion = el.Descendant("Motion") is { } motion ? PlayerStateActMotionCreator.Parse(motion) : null,
            mScriptCallStart = el.Descendant("ScriptCallStart") is { } call
                ? IActEvent.Read<PlayerActScriptCallConf>(call)
                : null,
        };
    }

    static PlayerSubActAnmConf _ParseSubActAnm(XmlElement el)
    {
        // With 12 and 30 the clip range is 12 to 30, with 12 alone it is 12 to 99999, and with no
        // number 0 to 99999. Numbers after the second are ignored.
        float[] frames = el.Floats("AnmFrame");
        return new()
        {
            sAnmClip = el.GetAttribute("AnmClip"),
            fAnmClipStartFrame = frames.Length > 0 ? frames[0] : 0,
            fAnmClipEndFrame = frames.Length > 1 ? frames[1] : 99999,
            fAnmClipSpeed = el.Float("AnmSpeed", 1),
            bAnmLoop = el.On("AnmLoop"),
            sCondition = el.GetAttribute("Condition"),
            fConditionValue = el.Float("ConditionV"),
            sWeaponClip = el.GetAttribute("WeaponClip"),
        };
    }

    static PlayerSubActBounceConf _ParseBounce(XmlElement el) =>
        new()
        {
            fSpeedYShreshold = el.Float("SpeedYThreshold"),
            fBounceY = el.Float("BounceY"),
            fBounceYInheritR = el.Float("BounceYInherit"),
            fBounceYInheritMax = el.Float("BounceYInheritMax"),
            fBounceXInheritR = el.Float("BounceXInherit"),
            arEff = el.Children("Effect", IActEvent.Read<PlayerSubActBounceEffectConf>),
        };

    /// <summary>Nothing calls this yet.</summary>
    public static PlayerBoundsPushConf ParseBoundsPushConf(XmlElement el) =>
        new()
        {
            fFrame = el.Frame(),
            fPushX = el.Float("x"),
            fPushZ = el.Float("z"),
        };
}
