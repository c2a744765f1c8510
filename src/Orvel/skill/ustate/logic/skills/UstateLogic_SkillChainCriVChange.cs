namespace Orvel;

/// <summary>Harder critical hits by the skills of some slots.</summary>
public sealed class UstateLogic_SkillChainCriVChange : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fCriV += mValue;
}
