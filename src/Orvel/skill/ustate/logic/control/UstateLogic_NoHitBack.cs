namespace Orvel;

/// <summary>Hits do not push the character back, except those of projectiles that also push it up.</summary>
public sealed class UstateLogic_NoHitBack : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bNoHitBack = true;
}
