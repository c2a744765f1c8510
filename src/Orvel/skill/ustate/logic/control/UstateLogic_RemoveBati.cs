namespace Orvel;

/// <summary>Own hits stop more easily.</summary>
public sealed class UstateLogic_RemoveBati : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fAntiBatiAdd += mValue;
}
