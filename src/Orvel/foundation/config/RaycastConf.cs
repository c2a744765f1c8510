using System.Xml;

namespace Orvel;

/// <summary>A probe of the ground around its owner.</summary>
public struct RaycastConf
{
    /// <summary>In the owner's own axes.</summary>
    public Vector3 vDir;
    public float fMaxDist;

    /// <summary>The probe begins as far behind the owner as it reaches before it.</summary>
    public bool bDoubleDirection;

    public static RaycastConf ParseXml(XmlElement element) =>
        new()
        {
            vDir = GameUtils.String2FVector3(element.GetAttribute("dir")),
            fMaxDist = XmlUtils.XmlGetAttr_Float(element, "dist", 1),
            bDoubleDirection = element.GetAttribute("doubledir") != "0",
        };
}
