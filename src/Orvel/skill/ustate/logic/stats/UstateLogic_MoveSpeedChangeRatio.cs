namespace Orvel;

/// <summary>A larger share of the speed.</summary>
public sealed class UstateLogic_MoveSpeedChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fMoveSpeedRatio += mValue;
}
