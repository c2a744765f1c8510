namespace Orvel;

/// <summary>Why the damage of a hit differs from the usual.</summary>
public enum eBattlePlayerDamageModifyType
{
    none,
    hitfly,
    counter,
}
