namespace Orvel;

/// <summary>Other costs for some slots; nothing reads it yet.</summary>
public sealed class UstateLogic_SkillChainSPCostChange : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fSPCostChange += mValue;
}
