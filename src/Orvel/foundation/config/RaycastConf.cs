using System.Xml;

namespace Orvel;

/// <summary>A ray that looks for ground near its owner.</summary>
public struct RaycastConf
{
    /// <summary>The ray's direction, in the owner's own axes.</summary>
    public Vector3 vDir;
    public float fMaxDist;

    /// <summary>Whether the ray also covers the same distance in the opposite direction.</summary>
    public bool bDoubleDirection;

    public static RaycastConf ParseXml(XmlElement element) =>
        new()
        {
            vDir = element.Vec3("dir"),
            fMaxDist = element.Float("dist", 1),
            bDoubleDirection = element.NotOff("doubledir"),
        };
}
