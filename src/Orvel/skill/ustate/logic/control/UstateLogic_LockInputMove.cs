/*
 * Sets a flag in sums computed from scratch, so TakeBack isn't needed.
 */
namespace Orvel;

/// <summary>The character cannot walk.</summary>
public sealed class UstateLogic_LockInputMove : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bLockInputMove = true;
}
