namespace Orvel;

/// <summary>Other cool-downs for some slots.</summary>
public sealed class UstateLogic_SkillChainCDR : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fCDR += mValue;
}
