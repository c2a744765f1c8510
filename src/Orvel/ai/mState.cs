/*
 * Gives none the value 0, so an unset field means none.
 */
namespace Orvel;

public enum mState
{
    none = 0,
    move = 1,
    attack = 2,
}
