namespace Orvel;

/// <summary>Adds to the radius of the character's body.</summary>
public sealed class UstateLogic_CollideRadiusAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fCollideRadiusAdd += mValue;
}
