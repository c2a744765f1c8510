namespace Vorn;

/// <summary>Which side of a triangle is left out.</summary>
public enum CullKind
{
    Back,
    Front,
    None,
}
