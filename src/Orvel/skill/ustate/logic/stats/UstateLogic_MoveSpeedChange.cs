namespace Orvel;

/// <summary>Meant to add to the speed; nothing reads it yet.</summary>
public sealed class UstateLogic_MoveSpeedChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fMoveSpeedAdd += mValue;
}
