namespace Vorn;

/// <summary>
/// On which sides a move met something. Below means that the surface's normal has a y of more than 0.1, Above that it
/// has one of less than -0.1.
/// </summary>
[Flags]
public enum ContactSides
{
    None = 0,
    Sides = 1,
    Above = 2,
    Below = 4,
}
