namespace Orvel;

/// <summary>What the unit states change about the skills of one slot.</summary>
public struct PlayerUstateAttrForSkc
{
    public float fDamR, fCDR, fSPCostChange, fCriR, fCriV, fSkillSpeed;
}
