namespace Orvel;

/// <summary>Raises the speed by a fraction of itself.</summary>
public sealed class UstateLogic_MoveSpeedChangeRatio : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fMoveSpeedRatio += mValue;
}
