/*
 * Wraps a PropertySet in typed setters and getters. Each setter packs its value into a Vector4 or
 * a texture reference and tags it with a kind, which the getters do not check. A property that was
 * not set reads as zero or null, so Has is needed to tell it from one set to zero.
 */
namespace Vorn;

/// <summary>
/// Property values that do not belong to a material. Those of a renderer override its materials, and the materials
/// override <see cref="Draw.Globals"/>.
/// </summary>
public sealed class PropertyBlock
{
    readonly PropertySet values = new();

    public int Count => values.Count;

    public ref readonly PropertyValue At(int i) => ref values[i];

    public bool Has(int id) => values.IndexOf(id) >= 0;

    public void Clear() => values.Clear();

    public void CopyFrom(PropertyBlock source) => values.CopyFrom(source.values);

    /// <summary>
    /// The number goes into X, where GetFloat reads it; setting an id again replaces its value and
    /// kind.
    /// </summary>
    public void Set(int id, float v) => values.Set(id, PropertyKind.Float, new Vector4(v, 0, 0, 0));

    public void Set(int id, Vector4 v) => values.Set(id, PropertyKind.Vector, v);

    public void Set(int id, Color v) => values.Set(id, PropertyKind.Color, v.ToVector4());

    public void Set(int id, Texture? v) => values.Set(id, PropertyKind.Texture, default, v);

    public float GetFloat(int id) => GetVector(id).X;

    public Vector4 GetVector(int id) => values.IndexOf(id) is >= 0 and var i ? values[i].Value : default;

    public Color GetColor(int id)
    {
        var v = GetVector(id);
        return new Color(v.X, v.Y, v.Z, v.W);
    }

    public Texture? GetTexture(int id) => values.IndexOf(id) is >= 0 and var i ? values[i].Texture : null;
}
