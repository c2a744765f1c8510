namespace Orvel;

/// <summary>
/// How a hit does its damage. <see cref="des"/> is a penetrating hit, and <see cref="dcr"/> one that is critical as
/// well.
/// </summary>
public enum eBattlePlayerDamageType
{
    none,
    dcr,
    des,
    critical,
    normal,
    miss,
}
