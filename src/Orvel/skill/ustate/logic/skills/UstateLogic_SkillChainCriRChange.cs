namespace Orvel;

/// <summary>Raises the chance of critical hits by the skills of some slots.</summary>
public sealed class UstateLogic_SkillChainCriRChange : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fCriR += mValue;
}
