using System.Xml;

namespace Orvel;

/// <summary>An arc to where the target is at the start.</summary>
public sealed class ShootMotionConf_ParabTarget : ShootMotionConf
{
    public float fFrame;

    /// <summary>Read, but without effect.</summary>
    public float fDistanceAddFrame;
    public float fMaxDistance = 9999999;

    /// <summary>How far the middle of the arc is above the straight line.</summary>
    public float fMiddleY;

    /// <summary>How far the middle of the arc is moved ahead.</summary>
    public float fMiddleZ;

    /// <summary>
    /// If the target is farther away than <see cref="fMaxDistance"/>, the arc ends at that distance, and this high
    /// above the ground.
    /// </summary>
    public float fTargetGroundY;

    /// <summary>How far ahead the arc ends if there is no target.</summary>
    public float fNoTargetZ;

    public override void ParseXml(XmlElement el)
    {
        base.ParseXml(el);
        fFrame = el.Float("frame");
        fDistanceAddFrame = el.Float("distaddframe");
        fMaxDistance = el.Float("maxdistance", 9999999);
        fMiddleY = el.Float("midy");
        fMiddleZ = el.Float("midz");
        fTargetGroundY = el.Float("targetgroundy");
        fNoTargetZ = el.Float("notargetz");
    }

    public override ShootMotion MakeModel(ShootObj owner) => ShootMotion_ParabTarget.Start(this, owner);
}
