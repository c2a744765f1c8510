using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

// One act: its parts, the ways out of it, and its events in the order in which they are read.
public sealed partial class PlayerActConfMgr
{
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
    /// A malformed value costs only its attribute; any other failure leaves the act as far as it was read.
    /// </summary>
    static PlayerActConf _ParseAnm(XmlElement el)
    {
        var act = new PlayerActConf();
        try
        {
            act.nID = el.Int("id");
            act.fActSpeed = el.Float("ActSpeed", 1);
            act.nSkillChain = el.Int("SkillChain");
            act.arSubAct = el.Children("SubAct", _ParseSubAct);
            act.arPlayerStateSwitch = el.Children("StateSwitch", _ParseStateSwitch);
            act.arAttackBox = el.Children("AttackBox", _ParseAttBox);
            act.arShootConf = el.Children("Shoot", _ParseActShoot);
            act.arAuroraConf = el.Children("Aurora", _ParseAurora);
            act.arFFieldConf = el.Children("ForceField", _ParseForceField);
            act.arEffectConf = el.Children("Effect", _ParseEffect);
            act.arSceneEffectConf = el.Children("SceneEffect", _ParseSceneEffect);
            act.arMEffectConf = el.Children("MEffect", _ParseMEffect);
            act.arScreenEffectConf = el.Children("ScreenEffect", _ParseScreenEffect);
            act.arScreenColorEffConf = el.Children("ScreenColor", _ParseScreenColor);
            act.arUIEffectConf = el.Children("UIEffect", _ParseUIEffect);
            act.arEffEvBroadCastConf = el.Children("EEvBroadcast", _ParseEffEvent);
            act.arUstateConf = el.Children("Ustate", _ParseUstate);
            act.arSkUstateConf = el.Children("SkillUstate", _ParseSkUstate);
            act.arCamShake = el.Children("CamShake", _ParseCamShake);
            act.arSlowMotion = el.Children("SlowMotion", _ParseSlowMotion);
            act.arAudio = el.Children("Audio", _ParseActAudio);
            act.arInvincipal = el.Children("Invincipal", _ParseInvincipal);
            act.arBati = el.Children("Bati", _ParseBati);
            act.arHideBody = el.Children("HideBody", _ParseHideBody);
            act.arHideOthers = el.Children("HideOthers", _ParseHideOthers);
            act.arChangeShadow = el.Children("ChangeShadow", _ParseChangeShadow);
            act.arCheckCol = el.Children("CheckPlayerCollide", _ParseCheckCollide);
            act.arTargetSel = el.Children("TargetSelect", _ParseTargetSelect);
            act.arBehitOverride = el.Children("BehitOverride", _ParseBehitOverride);
            act.arScriptCall = el.Children("ScriptCall", _ParseScriptCall);
            act.arKillSelf = el.Children("KillSelf", _ParseKillSelf);
            act.arSetFace = el.Children("SetFace", _ParseSetFace);
            act.arRotateToTarget = el.Children("RotateToTarget", _ParseRotateToTarget);
            act.arDlg = el.Children("Dialog", _ParseDialog);
            act.arHidePart = el.Children("HidePart", _ParseHidePart);
            act.arFreeMove = el.Children("FreeMove", _ParseFreeMove);
            act.arGhostConf = el.Children("Ghost", _ParseGhostConf);
            act.arPostEff = el.Children("PostEffect", _ParsePostEffect);
            act.arWingConf = el.Children("Wing", _ParseWing);
            act.arPetSkillConf = el.Children("PetSkill", _ParsePetSkill);
            act.arExitConf = el.Children("ExitConf", _ParseExitConf);
            act.arHitBox = el.Children("HitBox", _ParseHitBoxOverride);
            act.arDynBone = el.Children("DynBone", _ParseDynBone);
        }
        catch (Exception e)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"AnmError:{act.nID}:{e.Message}");
        }
        return act;
    }

    static PlayerSubActConf _ParseSubAct(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            nIndex = el.Int("id"),
            fStartFrame = span.X,
            fEndFrame = span.Y,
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
            mScriptCallStart = el.Descendant("ScriptCallStart") is { } call ? _ParseScriptCall(call) : null,
        };
    }

    static PlayerSubActAnmConf _ParseSubActAnm(XmlElement el)
    {
        var frames = el.Floats("AnmFrame");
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

    static PlayerSubActBounceConf _ParseBounce(XmlElement el)
    {
        var bounce = new PlayerSubActBounceConf
        {
            fSpeedYShreshold = el.Float("SpeedYThreshold"),
            fBounceY = el.Float("BounceY"),
            fBounceYInheritR = el.Float("BounceYInherit"),
            fBounceYInheritMax = el.Float("BounceYInheritMax"),
            fBounceXInheritR = el.Float("BounceXInherit"),
        };
        bounce.arEff = el.Children(
            "Effect",
            static effect =>
            {
                var eff = new PlayerSubActBounceEffectConf { fFallSpeedLimit = effect.Float("FallSpeedLimit") };
                eff.ParseXml(effect);
                return eff;
            }
        );
        return bounce;
    }

    static PlayerStateSwitchConf _ParseStateSwitch(XmlElement el)
    {
        var span = el.Span();
        var way = new PlayerStateSwitchConf
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            nDestStateParam = el.Int("DestStateParam"),
            nDestSkillParam = el.Int("DestSkillParam"),
        };
        if (el.Child("Input") is { } input)
        {
            way.nSkillType = input.Int("Key");
            way.nSkillKeyState = input.Int("KeyState");
            if (input.GetAttribute("MoveKey") == "any")
                way.eMoveInput = ePlayerStateSwitchMoveKeyType.any;
            if (input.GetAttribute("InputTimeRange") != "")
                span = input.Vec2("InputTimeRange");
            way.fInputStartFrame = span.X;
            way.fInputEndFrame = span.Y;
        }
        if (el.Child("Hit") is { } hit)
            way.vrHitRange = hit.Range("TimeRange");
        if (el.Child("Grab") is { } grab)
            way.nGrabPlayerCount = grab.Int("Count");
        if (el.Child("ScriptCall") is { } call)
            way.ScriptCall = _ParseScriptCall(call);
        return way;
    }

    static PlayerActScriptCallConf _ParseScriptCall(XmlElement el)
    {
        string module = el.GetAttribute("module");
        string function = el.GetAttribute("function");
        return new()
        {
            frame = el.Frame(),
            sModule = module,
            sFunction = function,
            fps = new(el.GetAttribute("params")),
            func_path_prealloc = module == "pub" ? "RolePubAct." + function : function,
        };
    }
}
