namespace Orvel;

/// <summary>The character cannot use skills.</summary>
public sealed class UstateLogic_LockInputAttack : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bLockInputAttack = true;
}
