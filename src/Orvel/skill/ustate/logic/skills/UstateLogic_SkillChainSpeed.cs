namespace Orvel;

/// <summary>The skills of some slots go faster, and cool down faster.</summary>
public sealed class UstateLogic_SkillChainSpeed : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fSkillSpeed += mValue;
}
