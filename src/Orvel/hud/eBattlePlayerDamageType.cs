/*
 * Gives each damage type a fixed number; an unset value is none.
 */
namespace Orvel;

public enum eBattlePlayerDamageType
{
    none = 0,
    dcr = 1,
    des = 2,
    critical = 3,
    normal = 4,
    miss = 5,
}
