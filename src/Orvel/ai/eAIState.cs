/*
 * Numbers six states from 0 without gaps, so count equals their total.
 */
namespace Orvel;

public enum eAIState
{
    idle = 0,
    moveattack = 1,
    movedodge = 2,
    attack = 3,
    counterattack = 4,
    pursueattrack = 5,
    count = 6,
}
