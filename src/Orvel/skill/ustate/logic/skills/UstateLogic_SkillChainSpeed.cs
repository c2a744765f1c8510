namespace Orvel;

/// <summary>
/// The skills of some slots cool down faster. Their acts also run faster, if <see cref="PlayerActConf.nSkillChain"/>
/// names the slot.
/// </summary>
public sealed class UstateLogic_SkillChainSpeed : UstateLogic_SkillChain
{
    protected override void Change(ref PlayerUstateAttrForSkc chain) => chain.fSkillSpeed += mValue;
}
