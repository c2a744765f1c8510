using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

// Some parts of a state are looked for at any depth and others among its children only; files rely on both.
public sealed partial class ShootConfMgr
{
    static ShootConf _ParseShoot(XmlElement el) =>
        new()
        {
            idx = XmlGetAttr_Int(el, "id"),
            sTag = el.GetAttribute("tag"),
            arShootState = Each(el, "State", _ParseShootState),
        };

    static ShootStateConf _ParseShootState(XmlElement el)
    {
        var dir = (eShootDirType)XmlGetAttr_Int(el, "effectdir");
        float scale = XmlGetAttr_Float(el, "scale", 1);
        var state = new ShootStateConf
        {
            id = XmlGetAttr_Int(el, "id"),
            eff = new()
            {
                sFile = el.GetAttribute("effect"),
                eDirType = dir,
                fScale = scale,
            },
            eff2 = new()
            {
                sFile = el.GetAttribute("effect2"),
                eDirType = dir,
                fScale = scale,
            },
            bEffectRestart = On(el, "EffectRestart"),
            fCollideRadius = XmlGetAttr_Float(el, "ColliderRadius", 0.25f),
            bUpdateAudioPos = On(el, "UpdateAudioPos"),
            arAttBox = Each(el, "AttackBox", _ParseAttackBox),
            Action_TimeEnd = Cluster(XmlGetOneImmChild(el, "TimeEnd")),
            Action_MotionFail = Cluster(XmlGetOneImmChild(el, "MotionFail")),
            arTimeTrigger = Each(
                el,
                "TimeTrigger",
                static at => new ShootTimeTriggerActionConf
                {
                    frame = XmlGetAttr_Float(at, "frame"),
                    ActionClust = _ParseActionCluster(at),
                }
            ),
            arHitNTrigger = Each(el, "HitPlayerN", HitTrigger),
            HitTrigger = Cluster(XmlGetOneChildElement(el, "HitPlayer")),
            arHitShootNTrigger = Each(el, "HitShootN", HitTrigger),
            arForceField = Each(el, "ForceField", ForceField),
            arRaycast = Each(el, "Raycast", Raycast),
        };
        if (XmlGetOneImmChild(el, "Target") is { } target)
            (state.target = new()).ParseXml(target);
        if (XmlGetOneImmChild(el, "Motion") is { } motion)
            state.motion = ShootMotionConf.Read(motion);
        if (XmlGetOneChildElement(el, "HitLag") is { } lag)
            state.hitlag = new()
            {
                fDuration = XmlGetAttr_Float(lag, "DurationFrame") / PlayerDef.PLAYER_ANM_FPS,
                fTimeScale = XmlGetAttr_Float(lag, "TimeScale"),
                bTargetEnable = On(lag, "TargetEnable"),
                bAttackerEnable = On(lag, "AttackerEnable"),
            };
        if (XmlGetOneImmChild(el, "RepeatScriptCall") is { } call)
            (state.fRepeatCallScriptInterval, state.RepeatCallScript) = (
                XmlGetAttr_Float(call, "Interval"),
                Call(call)
            );
        if (XmlGetOneImmChild(el, "FreeMove") is { } free)
        {
            Vector2 span = Span(free),
                speed = GameUtils.String2Vector2(free.GetAttribute("SpeedMul"));
            state.FreeMove = new()
            {
                nInputIndex = XmlGetAttr_Int(free, "InputButton"),
                fStartFrame = span.X,
                fEndFrame = span.Y,
                fX = speed.X,
                fZ = speed.Y,
            };
        }
        return state;
    }

    static ShootAttackBoxConf _ParseAttackBox(XmlElement el)
    {
        var span = Span(el);
        var box = new ShootAttackBoxConf
        {
            eDir = el.GetAttribute("Dir") switch
            {
                "start" => eShootDirType.start_face,
                "speed" => eShootDirType.speed,
                _ => eShootDirType.speed_face,
            },
            fStartFrame = span.X,
            fEndFrame = span.Y,
            nHitGroup = XmlGetAttr_Int(el, "HitGroup"),
        };
        if (XmlGetOneImmChild(el, "Box") is { } bounds)
            box.mBox.ParseXml(bounds);
        return box;
    }

    static ShootHitTriggerActionConf HitTrigger(XmlElement el) =>
        new() { nCount = XmlGetAttr_Int(el, "count"), ActionClust = _ParseActionCluster(el) };

    static ShootForceFieldConf ForceField(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            ffconf = ForceFieldConf.ParseXml(el),
        };
    }

    static ShootRaycastConf Raycast(XmlElement el)
    {
        var span = Span(el);
        return new()
        {
            fStartFrame = span.X,
            fEndFrame = span.Y,
            mRaycastConf = RaycastConf.ParseXml(el),
            bSnapToHit = On(el, "snaptohit"),
            ActionClust = _ParseActionCluster(el),
        };
    }

    static ShootActionClust? Cluster(XmlElement? el) => el == null ? null : _ParseActionCluster(el);

    static ShootActionClust _ParseActionCluster(XmlElement el)
    {
        var cluster = new ShootActionClust
        {
            arAction = Each(
                el,
                "Action",
                static a => new ShootActionConf
                {
                    sType = a.GetAttribute("type"),
                    nID = XmlGetAttr_Int(a, "id"),
                    sContent = a.GetAttribute("content"),
                }
            ),
            arEffConf = Each(
                el,
                "Effect",
                static e => new ShootEffConf
                {
                    sFile = e.GetAttribute("file"),
                    vOffset = GameUtils.String2Vector3(e.GetAttribute("offset")),
                    eDirType = (eShootDirType)XmlGetAttr_Int(e, "effectdir"),
                    fScale = XmlGetAttr_Float(e, "scale", 1),
                    bFaceFront = On(e, "facefront"),
                }
            ),
            arCreateShoot = Each(
                el,
                "CreateShoot",
                static s => new ShootCreateShoot
                {
                    nID = XmlGetAttr_Int(s, "id"),
                    vOffset = GameUtils.String2Vector3(s.GetAttribute("Offset")),
                    nOffsetType = XmlGetAttr_Int(s, "OffsetType"),
                    vLookAt = GameUtils.String2Vector3(s.GetAttribute("Dir")),
                }
            ),
            arCallScript = Each(el, "ScriptCall", Call),
        };
        if (XmlGetOneChildElement(el, "Audio") is { } audio)
            cluster.mAudio = new() { ev = audio.GetAttribute("event"), vol = XmlGetAttr_Float(audio, "vol", 1) };
        if (XmlGetOneImmChild(el, "PostEffect") is { } post)
            (cluster.mPostEff = new()).ParseXml(post);
        if (XmlGetOneImmChild(el, "Aurora") is { } aurora)
            (cluster.mAurora = new()).ParseXml(aurora);
        if (XmlGetOneImmChild(el, "CamShake") is { } shake)
            (cluster.mCamShake = new()).ParseXml(shake);
        return cluster;
    }

    static ShootCallScript Call(XmlElement el) =>
        new()
        {
            func = el.GetAttribute("function"),
            fps = el.GetAttribute("params") is { Length: > 0 } text ? new(text) : null,
        };

    static Vector2 Span(XmlElement el) => GameUtils.String2Vector2(el.GetAttribute("TimeRange"));

    static bool On(XmlElement el, string name) => el.GetAttribute(name) == "1";

    static T[] Each<T>(XmlElement el, string name, Func<XmlElement, T> read) =>
        [.. XmlGetAllChildElements(el, name).Select(read)];
}
