namespace Orvel;

/// <summary>Critical hits do more damage.</summary>
public sealed class UstateLogic_CriVChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCriVAdd += mValue;
}
