namespace Orvel;

/// <summary>Changes the cool-downs of some slots by a fraction.</summary>
public sealed class UstateLogic_SkillChainCDR : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fCDR += mValue;
}
