namespace Orvel;

/// <summary>The two sides of a battle, as <see cref="GameSceneEntity.GetTeam"/> numbers them.</summary>
public static class Teams
{
    /// <summary>The player's heroes, their summons and their allies.</summary>
    public const int Own = 1;

    public const int Enemy = 2;
}
