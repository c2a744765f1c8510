namespace Orvel.StandIn;

/// <summary>A playable character at level 1, and the stage after which it joins.</summary>
sealed record Hero(int Cls, int Weapon, int Hp, int Atk, int Def, int CritRate, int JoinsAfter)
{
    public static readonly Hero[] All =
    [
        new(105, 10501, 1000, 100, 10, 500, 0),
        new(106, 10601, 900, 95, 8, 1500, 1001),
        new(107, 10701, 1250, 110, 14, 500, 1003),
    ];

    /// <summary>Each level adds a fifth of what the first one has.</summary>
    public static int Grow(int first, int lvl) => first + first * (lvl - 1) / 5;
}
