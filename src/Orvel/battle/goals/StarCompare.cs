namespace Orvel;

/// <summary>
/// The values of <see cref="BattleStarStatus.compare"/>. Whether a star is won does not depend on them; for side goals,
/// see <see cref="BattleMinorObjectiveMgr.CheckMODone"/>.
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
