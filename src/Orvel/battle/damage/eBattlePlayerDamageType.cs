namespace Orvel;

/// <summary>How a hit does its damage: critical, through the defence, both, plainly, or not at all.</summary>
public enum eBattlePlayerDamageType
{
    none,
    dcr,
    des,
    critical,
    normal,
    miss,
}
