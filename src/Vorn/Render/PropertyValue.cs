namespace Vorn;

/// <summary>One shader property with its value. Numbers stand in X, colours in X to W.</summary>
public struct PropertyValue
{
    public int Id;
    public PropertyKind Kind;
    public Vector4 Value;
    public Texture? Texture;
}
