namespace Orvel;

/// <summary>Whom an aura reaches.</summary>
public enum UstateAuroraTarget
{
    ally,
    allyExceptSelf,
    enemy,
    all,
    allExceptSelf,
    self,
}
