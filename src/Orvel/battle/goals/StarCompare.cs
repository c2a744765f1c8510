namespace Orvel;

/// <summary>
/// How a side goal compares its value with the required one: the values of <see cref="BattleStarStatus.compare"/>.
/// Stars do not use them.
/// </summary>
public static class StarCompare
{
    /// <summary>The condition is met or not, and has no number.</summary>
    public const int Flag = 0;
    public const int AtLeast = 1;
    public const int AtMost = 2;
    public const int AtLeastPercent = 3;

    /// <summary>Only scripts make conditions of this kind.</summary>
    public const int AtMostPercent = 4;
}
