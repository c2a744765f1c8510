/*
 * Numbers the variables of a zone from 1 to 5, with 0 for none.
 */
namespace Orvel;

public enum eGameVariableIdxZone
{
    none = 0,
    itemfield = 1,
    itemassign = 2,
    pvehist = 3,
    sceneticketidx = 4,
    sceneticketcate = 5,
}
