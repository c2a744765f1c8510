namespace Orvel;

/// <summary>Adds to the level of super armour.</summary>
public sealed class UstateLogic_Bati : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fBatiAdd += mValue;
}
