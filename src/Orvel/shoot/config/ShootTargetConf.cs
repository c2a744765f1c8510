using System.Xml;

namespace Orvel;

/// <summary>Where a projectile aims from the start of a state on.</summary>
public class ShootTargetConf
{
    /// <summary>"owner", "ownerlasthit", "scanresult"; anything else for the target that it was made with.</summary>
    public string sTargetType = "";
    public Vector3 vOffset;

    /// <summary>Whether the offset turns with the target.</summary>
    public bool bOffsetToFace;
    public bool bGround;

    /// <summary>
    /// Whether a projectile without a target aims at <see cref="vNoTargetOffset"/>, a point in its own axes.
    /// </summary>
    public bool bEnableNoTargetOffset;
    public Vector3 vNoTargetOffset;

    public virtual void ParseXml(XmlElement el)
    {
        sTargetType = el.GetAttribute("type");
        vOffset = el.Vec3("offset");
        bOffsetToFace = el.On("offsetface");
        bGround = el.On("ground");
        bEnableNoTargetOffset = el.GetAttribute("notargetoffset") != "";
        vNoTargetOffset = el.Vec3("notargetoffset");
    }
}
