namespace Orvel;

/// <summary>Meant to change the SP costs of some slots; nothing reads it yet.</summary>
public sealed class UstateLogic_SkillChainSPCostChange : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fSPCostChange += mValue;
}
