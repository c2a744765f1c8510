using System.Xml;

namespace Orvel;

/// <summary>How a projectile moves in a state. All projectiles in that state share the record.</summary>
public abstract class ShootMotionConf
{
    public string sType = "";
    public bool bTurnToMoveDir;

    /// <summary>Whether the projectile is kept inside the walkable sections.</summary>
    public bool bInBounds;

    /// <summary>Read, but without effect.</summary>
    public bool bKeepHeight;

    /// <summary>Read, but without effect.</summary>
    public bool bWallBounce;

    /// <summary>An unknown type gives a curve.</summary>
    public static ShootMotionConf Read(XmlElement el)
    {
        string type = el.GetAttribute("type");
        ShootMotionConf conf = type switch
        {
            "track" => new ShootMotionConf_Track(),
            "gencurve" => new ShootMotionConf_GenCurve(),
            "trackcurve" => new ShootMotionConf_TrackCurve(),
            "trackmomentum" => new ShootMotionConf_TrackMomentum(),
            "followandcurve" => new ShootMotionConf_FollowAndCurve(),
            "parabfix" => new ShootMotionConf_ParabFix(),
            "parabfree" => new ShootMotionConf_ParabFree(),
            "teleport" => new ShootMotionConf_TeleportToTarget(),
            "parabtarget" => new ShootMotionConf_ParabTarget(),
            "physicscollision" => new ShootMotionConf_PhysicsCollision(),
            _ => new ShootMotionConf_LineCurve { bIsCurve = type != "line" },
        };
        conf.sType = type;
        conf.ParseXml(el);
        return conf;
    }

    public virtual void ParseXml(XmlElement el)
    {
        bTurnToMoveDir = el.On("TurnToMove");
        bKeepHeight = el.On("KeepHeight");
        bInBounds = el.On("InBounds");
        bWallBounce = el.On("WallBounce");
    }

    /// <summary>Makes the motion and starts it for that projectile.</summary>
    public abstract ShootMotion MakeModel(ShootObj owner);

    /// <summary>Reads the keys in the order of the file, even if their times are out of order.</summary>
    protected static void ReadKeys(XmlElement el, SplineV3t into)
    {
        float last = -999;
        foreach (var key in XmlUtils.XmlGetAllChildElements(el, "pt"))
        {
            float time = key.Float("f");
            if (time < last)
                LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"ShootConf Curve Time Error: {el.OuterXml}", true);
            into.AddPointV3T(key.Vec3("pos"), last = time);
        }
    }
}
