using System.Xml;

namespace Orvel;

/// <summary>Jumps to the target at once, and waits there.</summary>
public sealed class ShootMotionConf_TeleportToTarget : ShootMotionConf
{
    public float fFrame;

    /// <summary>Read, but without effect.</summary>
    public string sTarget = "";

    /// <summary>Read, but without effect.</summary>
    public bool bGround = true;

    /// <summary>How far ahead the projectile jumps if there is no target.</summary>
    public float fNoTargetZ;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Float("frame");
        sTarget = el.GetAttribute("target");
        bGround = el.NotOff("ground");
        fNoTargetZ = el.Float("notargetz");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_TeleportToTarget.Start(this, owner);
}
