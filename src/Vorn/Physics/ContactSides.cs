namespace Vorn;

/// <summary>
/// On which sides a move met something. A surface counts as <see cref="Below"/> if the y of its normal is over 0.1, and
/// as <see cref="Above"/> if that is under -0.1.
/// </summary>
[Flags]
public enum ContactSides
{
    None = 0,
    Sides = 1,
    Above = 2,
    Below = 4,
}
