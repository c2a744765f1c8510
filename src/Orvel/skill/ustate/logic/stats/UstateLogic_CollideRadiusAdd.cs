namespace Orvel;

/// <summary>A wider body.</summary>
public sealed class UstateLogic_CollideRadiusAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fCollideRadiusAdd += mValue;
}
