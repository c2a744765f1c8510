using System.Xml;

namespace Orvel;

/// <summary>The space that a force field fills, in the axes of the entity that carries the field.</summary>
[Record]
public struct ForceFieldArea
{
    public eForceFieldShape nShape;
    public Vector3 vOffset;

    /// <summary>Half sizes of the box; radius and half height of the cylinder.</summary>
    public Vector3 vExtends;
    public Vector3 vAttrCenter;

    /// <summary>Whether a position, in the entity's axes, lies in the area or on its edge.</summary>
    public readonly bool Contains(Vector3 at)
    {
        var from = Vector3.Abs(at - vOffset);
        if (from.Y > vExtends.Y)
            return false;

        return nShape == eForceFieldShape.cylinder
            ? from.X * from.X + from.Z * from.Z <= vExtends.X * vExtends.X
            : from.X <= vExtends.X && from.Z <= vExtends.Z;
    }

    public static eForceFieldShape String2Shape(string text) =>
        text == "cylinder" ? eForceFieldShape.cylinder : eForceFieldShape.box;

    public static ForceFieldArea ParseXml(XmlElement el)
    {
        var offset = el.Vec3("offset");
        return new()
        {
            nShape = String2Shape(el.GetAttribute("shape")),
            vOffset = offset,
            vExtends = el.Vec3("extends"),
            vAttrCenter = el.Vec3("attractcenter", offset),
        };
    }
}
