using System.Xml;

namespace Orvel;

/// <summary>A probe of the ground around its owner.</summary>
public struct RaycastConf
{
    /// <summary>The probe's direction, in the owner's own axes.</summary>
    public Vector3 vDir;
    public float fMaxDist;

    /// <summary>The probe begins as far behind the owner as it reaches before it.</summary>
    public bool bDoubleDirection;

    public static RaycastConf ParseXml(XmlElement element) =>
        new()
        {
            vDir = element.Vec3("dir"),
            fMaxDist = element.Float("dist", 1),
            bDoubleDirection = element.NotOff("doubledir"),
        };
}
