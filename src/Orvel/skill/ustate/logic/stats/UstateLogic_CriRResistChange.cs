namespace Orvel;

/// <summary>Lowers the chance of critical hits on the character.</summary>
public sealed class UstateLogic_CriRResistChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCriRResAdd += mValue;
}
