namespace Orvel;

/// <summary>
/// The character cannot start skills. NPCs attack without skills, and not all of their AIs respect this.
/// </summary>
public sealed class UstateLogic_LockInputAttack : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bLockInputAttack = true;
}
