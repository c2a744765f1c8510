namespace Orvel;

/// <summary>Fewer critical hits taken.</summary>
public sealed class UstateLogic_CriRResistChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCriRResAdd += mValue;
}
