namespace Orvel;

/// <summary>The skills of some slots do more damage.</summary>
public sealed class UstateLogic_SkillChainDamR : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fDamR += mValue;
}
