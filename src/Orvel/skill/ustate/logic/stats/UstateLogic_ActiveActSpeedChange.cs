namespace Orvel;

/// <summary>What the character does goes faster.</summary>
public sealed class UstateLogic_ActiveActSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fActiveActTimeRatio += mValue;
}
