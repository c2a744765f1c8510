namespace Orvel;

/// <summary>Softer critical hits taken.</summary>
public sealed class UstateLogic_CriVResistChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCriVResAdd += mValue;
}
