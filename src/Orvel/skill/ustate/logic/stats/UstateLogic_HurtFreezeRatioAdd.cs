namespace Orvel;

/// <summary>Hits freeze the character for longer.</summary>
public sealed class UstateLogic_HurtFreezeRatioAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fHurtFreezeRAdd += mValue;
}
