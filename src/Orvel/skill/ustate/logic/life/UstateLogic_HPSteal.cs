namespace Orvel;

/// <summary>The character is healed by a fraction of the damage that it deals.</summary>
public sealed class UstateLogic_HPSteal : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fHPSteal += mValue;
}
