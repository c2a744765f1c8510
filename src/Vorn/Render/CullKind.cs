namespace Vorn;

/// <summary>Which side of a triangle is not drawn.</summary>
public enum CullKind
{
    Back,
    Front,
    None,
}
