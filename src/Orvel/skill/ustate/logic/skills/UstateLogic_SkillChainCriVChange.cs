namespace Orvel;

/// <summary>Critical hits by the skills of some slots do more damage.</summary>
public sealed class UstateLogic_SkillChainCriVChange : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fCriV += mValue;
}
