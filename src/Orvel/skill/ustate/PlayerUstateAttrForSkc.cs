namespace Orvel;

/// <summary>What the ustates change about the skills of one slot.</summary>
public struct PlayerUstateAttrForSkc
{
    /// <summary>Share by which their hits do more damage.</summary>
    public float fDamR;

    /// <summary>Share by which the cool-down is longer.</summary>
    public float fCDR;
    public float fSPCostChange;
    public float fCriR;
    public float fCriV;

    /// <summary>Factor on the speed of their acts, and divisor of the cool-down.</summary>
    public float fSkillSpeed;
}
