namespace Orvel;

/// <summary>A fraction of the damage that the character deals heals it.</summary>
public sealed class UstateLogic_HPSteal : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fHPSteal += mValue;
}
