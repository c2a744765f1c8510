namespace Orvel;

/// <summary>A shield that takes damage first.</summary>
public sealed class UstateLogic_Shield : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fShieldMax += mValue;
}
