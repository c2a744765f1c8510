namespace Orvel;

/// <summary>Raises the chance of critical hits.</summary>
public sealed class UstateLogic_CriRChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCriRAdd += mValue;
}
