namespace Orvel;

/// <summary>More damage by the skills of some slots.</summary>
public sealed class UstateLogic_SkillChainDamR : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fDamR += mValue;
}
