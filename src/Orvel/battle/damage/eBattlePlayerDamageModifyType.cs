namespace Orvel;

/// <summary>Why a hit does another damage than usual.</summary>
public enum eBattlePlayerDamageModifyType
{
    none,
    hitfly,
    counter,
}
