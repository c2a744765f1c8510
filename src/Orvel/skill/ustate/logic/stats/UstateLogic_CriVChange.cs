namespace Orvel;

/// <summary>Harder critical hits.</summary>
public sealed class UstateLogic_CriVChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCriVAdd += mValue;
}
