/*
 * Numbers its states from 0, which makes idle the default value.
 */
namespace Orvel;

public enum eState
{
    idle = 0,
    alarm = 1,
    move = 2,
    preattack = 3,
    attack = 4,
}
