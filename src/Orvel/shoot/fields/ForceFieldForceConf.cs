using System.Xml;

namespace Orvel;

/// <summary>The push of a force field; without a type it pushes nobody.</summary>
[Record]
public struct ForceFieldForceConf
{
    public eForceFieldForceType eForceType;
    public eForceFieldForceDirType eDirType;

    /// <summary>Per second.</summary>
    public float fPushStrHor;
    public float fPushStrVert;

    public static ForceFieldForceConf ParseXml(XmlElement el) =>
        new()
        {
            eForceType =
                el.GetAttribute("push") == "force" ? eForceFieldForceType.add_force : eForceFieldForceType.add_move,
            eDirType =
                el.GetAttribute("vector") == "direction"
                    ? eForceFieldForceDirType.direction
                    : eForceFieldForceDirType.attract,
            fPushStrHor = el.Float("strengthz"),
            fPushStrVert = el.Float("strengthy"),
        };
}
