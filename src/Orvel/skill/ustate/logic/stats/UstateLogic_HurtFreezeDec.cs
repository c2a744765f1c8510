namespace Orvel;

/// <summary>Hits freeze the character for fewer frames.</summary>
public sealed class UstateLogic_HurtFreezeDec : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fHurtFreezeDel += mValue;
}
