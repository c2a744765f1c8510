/*
 * Bundles the target filter, area and push of a force field into one value, read from an XML
 * element whose Area and Force children are parsed by their own types.
 */
using System.Xml;

namespace Orvel;

/// <summary>Whom a force field pushes, where, and how.</summary>
[Record]
public struct ForceFieldConf
{
    public UstateAuroraTarget eTarget;
    public bool bPushInvincipal;
    public ForceFieldArea Area;
    public ForceFieldForceConf ForceConf;

    /// <summary>
    /// Without a Force child the force type stays 0, which matches no named type, so the field
    /// pushes nobody.
    /// </summary>
    public static ForceFieldConf ParseXml(XmlElement el) =>
        new()
        {
            eTarget = (UstateAuroraTarget)
                PlayerDef.String2AuroraTargetType(el.GetAttribute("target"), (int)UstateAuroraTarget.all),
            bPushInvincipal = el.On("PushInvincipal"),
            Area = el.Child("Area") is { } area ? ForceFieldArea.ParseXml(area) : default,
            ForceConf = el.Child("Force") is { } force ? ForceFieldForceConf.ParseXml(force) : default,
        };
}
