namespace Orvel;

/// <summary>What the unit states change about the skills of one slot.</summary>
public struct PlayerUstateAttrForSkc
{
    public float fDamR;
    public float fCDR;
    public float fSPCostChange;
    public float fCriR;
    public float fCriV;
    public float fSkillSpeed;
}
