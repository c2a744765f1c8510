namespace Orvel;

/// <summary>What was special about a hit, for a tip of the HUD.</summary>
public enum eBattlePlayerDamageModifyType
{
    none,
    hitfly,
    counter,
}
