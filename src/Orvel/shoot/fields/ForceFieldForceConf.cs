using System.Xml;

namespace Orvel;

/// <summary>The push of a force field; without a type it pushes nobody.</summary>
[Record]
public struct ForceFieldForceConf
{
    public eForceFieldForceType eForceType;
    public eForceFieldForceDirType eDirType;

    /// <summary>
    /// The push along the ground: a speed in metres a second, or, with <see cref="eForceFieldForceType.add_force"/>,
    /// the speed that the character gains in each second. Below 0, the push goes the opposite way.
    /// </summary>
    public float fPushStrHor;

    /// <summary>The push upward, in the same unit as <see cref="fPushStrHor"/>.</summary>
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
