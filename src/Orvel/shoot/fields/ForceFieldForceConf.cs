using System.Xml;

namespace Orvel;

/// <summary>The push of a force field; without a type it pushes nobody.</summary>
[Record]
public struct ForceFieldForceConf
{
    public eForceFieldForceType eForceType;
    public eForceFieldForceDirType eDirType;

    /// <summary>The push along the ground, per second; below 0 it goes the opposite way.</summary>
    public float fPushStrHor;

    /// <summary>The push upward, per second.</summary>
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
