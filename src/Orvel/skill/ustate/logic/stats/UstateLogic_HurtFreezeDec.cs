namespace Orvel;

/// <summary>Hits freeze for fewer frames.</summary>
public sealed class UstateLogic_HurtFreezeDec : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fHurtFreezeDel += mValue;
}
