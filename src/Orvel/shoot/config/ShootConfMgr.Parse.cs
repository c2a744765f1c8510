/*
 * Builds the configuration of projectiles from XML. _ParseShoot reads one kind of projectile and
 * passes its State elements to _ParseShootState, which calls the smaller parsers for boxes, hit
 * triggers, force fields and rays. Whatever a state does at a frame, a hit or the end of its
 * motion goes through _ParseActionCluster. The parsers share no fields and return new objects,
 * which ShootObj later reads during battle.
 */
using System.Xml;

namespace Orvel;

// Some elements of a state are read at any depth, others only as its direct children; files rely on both.
public sealed partial class ShootConfMgr
{
    /// <summary>
    /// The order of the states matters: ShootObj.Init starts with the first, and ChangeState takes
    /// the first one whose id matches, so a later state with the same id is not reached.
    /// </summary>
    static ShootConf _ParseShoot(XmlElement el) =>
        new()
        {
            idx = el.Int("id"),
            sTag = el.GetAttribute("tag"),
            arShootState = el.Descendants("State", _ParseShootState),
        };

    static ShootStateConf _ParseShootState(XmlElement el)
    {
        // Direction and scale are given once for the state and apply to both effects. Both effect
        // objects are made even if the state names no effect.
        var dir = (eShootDirType)el.Int("effectdir");
        float scale = el.Float("scale", 1);
        var state = new ShootStateConf
        {
            id = el.Int("id"),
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
            bEffectRestart = el.On("EffectRestart"),
            fCollideRadius = el.Float("ColliderRadius", 0.25f),
            bUpdateAudioPos = el.On("UpdateAudioPos"),
            arAttBox = el.Descendants("AttackBox", _ParseAttackBox),
            Action_TimeEnd = Cluster(el.Child("TimeEnd")),
            Action_MotionFail = Cluster(el.Child("MotionFail")),
            arTimeTrigger = el.Descendants(
                "TimeTrigger",
                static at => new ShootTimeTriggerActionConf
                {
                    frame = at.Float("frame"),
                    ActionClust = _ParseActionCluster(at),
                }
            ),
            arHitNTrigger = el.Descendants("HitPlayerN", HitTrigger),
            HitTrigger = Cluster(el.Descendant("HitPlayer")),
            arHitShootNTrigger = el.Descendants("HitShootN", HitTrigger),
            arForceField = el.Descendants("ForceField", ForceField),
            arRaycast = el.Descendants("Raycast", Raycast),
        };
        // Without this element, target stays null and ChangeState does not aim anew, so the
        // projectile keeps the target that it had in the state before.
        if (el.Child("Target") is { } target)
        {
            state.target = new();
            state.target.ParseXml(target);
        }
        // Without a motion, _CreateShootObjMotion returns false and ChangeState runs
        // Action_MotionFail, if there is one.
        if (el.Child("Motion") is { } motion)
            state.motion = ShootMotionConf.Read(motion);
        // The file gives the duration in frames, while ShootTimeCtrl counts seconds. At 50 frames
        // a second, 10 frames become 0.2.
        if (el.Descendant("HitLag") is { } lag)
            state.hitlag = new()
            {
                fDuration = lag.Float("DurationFrame") / PlayerDef.PLAYER_ANM_FPS,
                fTimeScale = lag.Float("TimeScale"),
                bTargetEnable = lag.On("TargetEnable"),
                bAttackerEnable = lag.On("AttackerEnable"),
            };
        if (el.Child("RepeatScriptCall") is { } call)
        {
            // Taken as it stands, since ShootObj compares it with summed step times and not with
            // frames.
            state.fRepeatCallScriptInterval = call.Float("Interval");
            state.RepeatCallScript = Call(call);
        }
        if (el.Child("FreeMove") is { } free)
        {
            // The span stays in frames, as ShootObj compares it with fCurFrame; the end frame
            // itself no longer counts. The second number of SpeedMul is for z, not y: 2 and 3 give
            // fX 2 and fZ 3. InputButton 0 selects mfDirX and mfDirZ instead of an attack drag.
            var span = free.Span();
            Vector2 speed = free.Vec2("SpeedMul");
            state.FreeMove = new()
            {
                nInputIndex = free.Int("InputButton"),
                fStartFrame = span.Start,
                fEndFrame = span.End,
                fX = speed.X,
                fZ = speed.Y,
            };
        }
        return state;
    }

    static ShootAttackBoxConf _ParseAttackBox(XmlElement el)
    {
        var span = el.Span();
        // Each new box takes the next nUniqueID, so reading the same element twice gives two boxes
        // that the hit history tells apart. Any Dir other than "start" or "speed" means
        // speed_face.
        var box = new ShootAttackBoxConf
        {
            eDir = el.GetAttribute("Dir") switch
            {
                "start" => eShootDirType.start_face,
                "speed" => eShootDirType.speed,
                _ => eShootDirType.speed_face,
            },
            fStartFrame = span.Start,
            fEndFrame = span.End,
            nHitGroup = el.Int("HitGroup"),
        };
        // Without a Box element, mBox keeps its default values; it is not null.
        if (el.Child("Box") is { } bounds)
            box.mBox.ParseXml(bounds);
        return box;
    }

    /// <summary>
    /// The count must match exactly. With triggers for 1 and 3, PostProcHitPlayer runs neither
    /// while the history holds 2 hits.
    /// </summary>
    static ShootHitTriggerActionConf HitTrigger(XmlElement el) =>
        new() { nCount = el.Int("count"), ActionClust = _ParseActionCluster(el) };

    static ShootForceFieldConf ForceField(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.Start,
            fEndFrame = span.End,
            ffconf = ForceFieldConf.ParseXml(el),
        };
    }

    /// <summary>
    /// The span, the ray and the cluster come from the same element. If bSnapToHit is set, ShootObj
    /// moves the projectile to the hit point before it runs the cluster, so the actions start from
    /// there.
    /// </summary>
    static ShootRaycastConf Raycast(XmlElement el)
    {
        var span = el.Span();
        return new()
        {
            fStartFrame = span.Start,
            fEndFrame = span.End,
            mRaycastConf = RaycastConf.ParseXml(el),
            bSnapToHit = el.On("snaptohit"),
            ActionClust = _ParseActionCluster(el),
        };
    }

    /// <summary>
    /// Keeps a missing element apart from an empty one: null means that there is no reaction, which
    /// ChangeState and PostProcHitPlayer check before they run a cluster.
    /// </summary>
    static ShootActionClust? Cluster(XmlElement? el) => el == null ? null : _ParseActionCluster(el);

    /// <summary>
    /// Actions, effects, new projectiles, script calls and the sound are found at any depth, so
    /// those of a trigger nested in this element also join its cluster. PostEffect, Aurora and
    /// CamShake must be direct children.
    /// </summary>
    static ShootActionClust _ParseActionCluster(XmlElement el)
    {
        var cluster = new ShootActionClust
        {
            arAction = el.Descendants(
                "Action",
                static a => new ShootActionConf
                {
                    sType = a.GetAttribute("type"),
                    nID = a.Int("id"),
                    sContent = a.GetAttribute("content"),
                }
            ),
            arEffConf = el.Descendants(
                "Effect",
                static e => new ShootEffConf
                {
                    sFile = e.GetAttribute("file"),
                    vOffset = e.Vec3("offset"),
                    eDirType = (eShootDirType)e.Int("effectdir"),
                    fScale = e.Float("scale", 1),
                    bFaceFront = e.On("facefront"),
                }
            ),
            arCreateShoot = el.Descendants(
                "CreateShoot",
                static s => new ShootCreateShoot
                {
                    nID = s.Int("id"),
                    vOffset = s.Vec3("Offset"),
                    nOffsetType = s.Int("OffsetType"),
                    vLookAt = s.Vec3("Dir"),
                }
            ),
            arCallScript = el.Descendants("ScriptCall", Call),
        };
        // A cluster has room for one sound, at volume 1 unless the element says otherwise.
        if (el.Descendant("Audio") is { } audio)
            cluster.mAudio = new() { ev = audio.GetAttribute("event"), vol = audio.Float("vol", 1) };
        if (el.Child("PostEffect") is { } post)
        {
            cluster.mPostEff = new();
            cluster.mPostEff.ParseXml(post);
        }
        if (el.Child("Aurora") is { } aurora)
        {
            cluster.mAurora = new();
            cluster.mAurora.ParseXml(aurora);
        }
        if (el.Child("CamShake") is { } shake)
        {
            cluster.mCamShake = new();
            cluster.mCamShake.ParseXml(shake);
        }
        return cluster;
    }

    /// <summary>
    /// Serves the ScriptCall elements of clusters and the RepeatScriptCall of a state. For the
    /// latter, ShootObj skips the call if the function name is empty.
    /// </summary>
    static ShootCallScript Call(XmlElement el) =>
        new() { func = el.GetAttribute("function"), fps = el.Params("params") };
}
