namespace Orvel;

/// <summary>Critical hits on the character do less damage.</summary>
public sealed class UstateLogic_CriVResistChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCriVResAdd += mValue;
}
