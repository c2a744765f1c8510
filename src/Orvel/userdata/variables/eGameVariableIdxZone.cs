namespace Orvel;

/// <summary>What a range of variable numbers is for.</summary>
public enum eGameVariableIdxZone
{
    none,
    itemfield,
    itemassign,
    pvehist,
    sceneticketidx,
    sceneticketcate,
}
