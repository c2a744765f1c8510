namespace Orvel;

/// <summary>
/// Hits do not make the character slide back, except those of projectiles that also push it up. A hit that launches the
/// character still carries it back.
/// </summary>
public sealed class UstateLogic_NoHitBack : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bNoHitBack = true;
}
