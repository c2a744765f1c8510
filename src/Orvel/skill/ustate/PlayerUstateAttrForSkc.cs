namespace Orvel;

/// <summary>What the ustates change about the skills of one slot.</summary>
public struct PlayerUstateAttrForSkc
{
    /// <summary>The fraction by which their hits do more damage.</summary>
    public float fDamR;

    /// <summary>The fraction by which their cool-down is longer.</summary>
    public float fCDR;
    public float fSPCostChange;
    public float fCriR;
    public float fCriV;

    /// <summary>Factor on the speed of their acts, and divisor of the cool-down.</summary>
    public float fSkillSpeed;
}
