namespace Vorn;

/// <summary>Where a move met something. Below means that the surface's normal points up by more than 0.1.</summary>
[Flags]
public enum ContactSides
{
    None = 0,
    Sides = 1,
    Above = 2,
    Below = 4,
}
