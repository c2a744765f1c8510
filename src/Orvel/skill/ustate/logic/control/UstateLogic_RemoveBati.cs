namespace Orvel;

/// <summary>Adds to the level of super armour that the character's hits break.</summary>
public sealed class UstateLogic_RemoveBati : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fAntiBatiAdd += mValue;
}
