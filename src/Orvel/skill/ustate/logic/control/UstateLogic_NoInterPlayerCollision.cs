/*
 * Only ever sets the flag to true, so several such ustates combine in any order.
 */
namespace Orvel;

/// <summary>The character walks through others.</summary>
public sealed class UstateLogic_NoInterPlayerCollision : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.bNoInterPlayerCollision = true;
}
