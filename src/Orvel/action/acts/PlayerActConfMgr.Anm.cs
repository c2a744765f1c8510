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

    /// <summary>A faulty element ends the reading: the act keeps what was complete by then.</summary>
    static PlayerActConf _ParseAnm(XmlElement el)
    {
        var act = new PlayerActConf();
        try
        {
            act.nID = XmlGetAttr_Int(el, "id");
            act.fActSpeed = XmlGetAttr_Float(el, "ActSpeed", 1);
            act.nSkillChain = XmlGetAttr_Int(el, "SkillChain");
            Read(el, "SubAct", ref act.arSubAct, _ParseSubAct);
            Read(el, "StateSwitch", ref act.arPlayerStateSwitch, _ParseStateSwitch);
            Read(el, "AttackBox", ref act.arAttackBox, _ParseAttBox);
            Read(el, "Shoot", ref act.arShootConf, _ParseActShoot);
            Read(el, "Aurora", ref act.arAuroraConf, _ParseAurora);
            Read(el, "ForceField", ref act.arFFieldConf, _ParseForceField);
            Read(el, "Effect", ref act.arEffectConf, _ParseEffect);
            Read(el, "SceneEffect", ref act.arSceneEffectConf, _ParseSceneEffect);
            Read(el, "MEffect", ref act.arMEffectConf, _ParseMEffect);
            Read(el, "ScreenEffect", ref act.arScreenEffectConf, _ParseScreenEffect);
            Read(el, "ScreenColor", ref act.arScreenColorEffConf, _ParseScreenColor);
            Read(el, "UIEffect", ref act.arUIEffectConf, _ParseUIEffect);
            Read(el, "EEvBroadcast", ref act.arEffEvBroadCastConf, _ParseEffEvent);
            Read(el, "Ustate", ref act.arUstateConf, _ParseUstate);
            Read(el, "SkillUstate", ref act.arSkUstateConf, _ParseSkUstate);
            Read(el, "CamShake", ref act.arCamShake, _ParseCamShake);
            Read(el, "SlowMotion", ref act.arSlowMotion, _ParseSlowMotion);
            Read(el, "Audio", ref act.arAudio, _ParseActAudio);
            Read(el, "Invincipal", ref act.arInvincipal, _ParseInvincipal);
            Read(el, "Bati", ref act.arBati, _ParseBati);
            Read(el, "HideBody", ref act.arHideBody, _ParseHideBody);
            Read(el, "HideOthers", ref act.arHideOthers, _ParseHideOthers);
            Read(el, "ChangeShadow", ref act.arChangeShadow, _ParseChangeShadow);
            Read(el, "CheckPlayerCollide", ref act.arCheckCol, _ParseCheckCollide);
            Read(el, "TargetSelect", ref act.arTargetSel, _ParseTargetSelect);
            Read(el, "BehitOverride", ref act.arBehitOverride, _ParseBehitOverride);
            Read(el, "ScriptCall", ref act.arScriptCall, _ParseScriptCall);
            Read(el, "KillSelf", ref act.arKillSelf, _ParseKillSelf);
            Read(el, "SetFace", ref act.arSetFace, _ParseSetFace);
            Read(el, "RotateToTarget", ref act.arRotateToTarget, _ParseRotateToTarget);
            Read(el, "Dialog", ref act.arDlg, _ParseDialog);
            Read(el, "HidePart", ref act.arHidePart, _ParseHidePart);
            Read(el, "FreeMove", ref act.arFreeMove, _ParseFreeMove);
            Read(el, "Ghost", ref act.arGhostConf, _ParseGhostConf);
            Read(el, "PostEffect", ref act.arPostEff, _ParsePostEffect);
            Read(el, "Wing", ref act.arWingConf, _ParseWing);
            Read(el, "PetSkill", ref act.arPetSkillConf, _ParsePetSkill);
            Read(el, "ExitConf", ref act.arExitConf, _ParseExitConf);
            Read(el, "HitBox", ref act.arHitBox, _ParseHitBoxOverride);
            Read(el, "DynBone", ref act.arDynBone, _ParseDynBone);
        }
        catch (Exception e)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"AnmError:{act.nID}:{e.Message}");
        }
        return act;
    }

    /// <summary>Also a list with a faulty element has those before it. A reader gives none for what does not count.</summary>
    static void Read<T>(XmlElement el, string name, ref T[] list, Func<XmlElement, T?> read)
        where T : class
    {
        var found = new List<T>();
        try
        {
            foreach (var child in XmlGetImmChild(el, name))
                if (read(child) is { } record)
                    found.Add(record);
        }
        finally
        {
            list = [.. found];
        }
    }

    static PlayerSubActConf _ParseSubAct(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            nIndex = XmlGetAttr_Int(el, "id"),
            fStartFrame = span.X,
            fEndFrame = span.Y,
            mAnm = _ParseSubActAnm(el),
            arAnmAlt = [.. XmlGetAllChildElements(el, "AnmAlt").Select(_ParseSubActAnm)],
            eMoveMode = el.GetAttribute("MoveMode") switch
            {
                "fly" => ePlayerSubActMoveMode.fly,
                "fall" => ePlayerSubActMoveMode.grav_fly,
                _ => ePlayerSubActMoveMode.ground,
            },
            bStopAtFrameEnd = !Off(el, "StopOnEnd"),
            bStopOnGroundAndFall = On(el, "StopOnGroundAndFall"),
            bStopOnGround = On(el, "StopOnGround"),
            bStopOnFall = On(el, "StopOnFall"),
            bStopOnScriptMotionEnd = On(el, "StopOnScriptMotionEnd"),
            nStopOnUstateEnd = XmlGetAttr_Int(el, "StopOnUstateEnd"),
            mBounce = XmlGetOneChildElement(el, "Bounce") is { } bounce ? _ParseBounce(bounce) : null,
            vFallSpeedAdd = GameUtils.String2Vector2(el.GetAttribute("FallSpeedAdd")),
            vStartPosOffset = GameUtils.String2Vector2(el.GetAttribute("StartPosOffset")),
            bIsLieState = On(el, "IsLie"),
            bHurtSlow = On(el, "HurtSlow"),
            bEndTurn = On(el, "EndTurn"),
            bWarningBar = On(el, "WarningBar"),
            bLockCameraY = On(el, "LockCamY"),
            eBoundMode = (ePlayerSubActBoundMode)XmlGetAttr_Int(el, "BoundMode"),
            mMotion = XmlGetOneChildElement(el, "Motion") is { } motion
                ? PlayerStateActMotionCreator.Parse(motion)
                : null,
            mScriptCallStart = XmlGetOneChildElement(el, "ScriptCallStart") is { } call ? _ParseScriptCall(call) : null,
        };
    }

    static PlayerSubActAnmConf _ParseSubActAnm(XmlElement el)
    {
        var frames = GameUtils.String2FloatList(el.GetAttribute("AnmFrame"));
        return new()
        {
            sAnmClip = el.GetAttribute("AnmClip"),
            fAnmClipStartFrame = frames.Length > 0 ? frames[0] : 0,
            fAnmClipEndFrame = frames.Length > 1 ? frames[1] : 99999,
            fAnmClipSpeed = XmlGetAttr_Float(el, "AnmSpeed", 1),
            bAnmLoop = On(el, "AnmLoop"),
            sCondition = el.GetAttribute("Condition"),
            fConditionValue = XmlGetAttr_Float(el, "ConditionV"),
            sWeaponClip = el.GetAttribute("WeaponClip"),
        };
    }

    static PlayerSubActBounceConf _ParseBounce(XmlElement el)
    {
        var bounce = new PlayerSubActBounceConf
        {
            fSpeedYShreshold = XmlGetAttr_Float(el, "SpeedYThreshold"),
            fBounceY = XmlGetAttr_Float(el, "BounceY"),
            fBounceYInheritR = XmlGetAttr_Float(el, "BounceYInherit"),
            fBounceYInheritMax = XmlGetAttr_Float(el, "BounceYInheritMax"),
            fBounceXInheritR = XmlGetAttr_Float(el, "BounceXInherit"),
        };
        Read(
            el,
            "Effect",
            ref bounce.arEff,
            static effect =>
            {
                var eff = new PlayerSubActBounceEffectConf
                {
                    fFallSpeedLimit = XmlGetAttr_Float(effect, "FallSpeedLimit"),
                };
                eff.ParseXml(effect);
                return eff;
            }
        );
        return bounce;
    }

    static PlayerStateSwitchConf _ParseStateSwitch(XmlElement el)
    {
        var span = Span(el);
        var way = new PlayerStateSwitchConf
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            nDestStateParam = XmlGetAttr_Int(el, "DestStateParam"),
            nDestSkillParam = XmlGetAttr_Int(el, "DestSkillParam"),
        };
        if (XmlGetOneImmChild(el, "Input") is { } input)
        {
            way.nSkillType = XmlGetAttr_Int(input, "Key");
            way.nSkillKeyState = XmlGetAttr_Int(input, "KeyState");
            if (input.GetAttribute("MoveKey") == "any")
                way.eMoveInput = ePlayerStateSwitchMoveKeyType.any;
            if (input.GetAttribute("InputTimeRange") is { Length: > 0 } range)
                span = GameUtils.String2Vector2(range);
            way.fInputStartFrame = span.X;
            way.fInputEndFrame = span.Y;
        }
        if (XmlGetOneImmChild(el, "Hit") is { } hit)
            way.vrHitRange = ValueRange.Parse(hit.GetAttribute("TimeRange"), 0);
        if (XmlGetOneImmChild(el, "Grab") is { } grab)
            way.nGrabPlayerCount = XmlGetAttr_Int(grab, "Count");
        if (XmlGetOneImmChild(el, "ScriptCall") is { } call)
            way.ScriptCall = _ParseScriptCall(call);
        return way;
    }

    static PlayerActScriptCallConf _ParseScriptCall(XmlElement el)
    {
        string module = el.GetAttribute("module"),
            function = el.GetAttribute("function");
        return new()
        {
            frame = Frame(el),
            sModule = module,
            sFunction = function,
            fps = new(el.GetAttribute("params")),
            func_path_prealloc = module == "pub" ? "RolePubAct." + function : function,
        };
    }

    /// <summary>Events at frame 0 would be missed by some windows, so they move to 0.1.</summary>
    internal static float Frame(XmlElement el) => MathF.Max(XmlGetAttr_Float(el, "frame"), 0.1f);

    /// <summary>From and to; 0 and 0 unless there are exactly two numbers.</summary>
    static Vector2 Span(XmlElement el) => GameUtils.String2Vector2(el.GetAttribute("TimeRange"));

    static bool On(XmlElement el, string name) => el.GetAttribute(name) == "1";

    static bool Off(XmlElement el, string name) => el.GetAttribute(name) == "0";
}
