/*
 * Adds mValue to the shared fAttack sum when attributes are calculated.
 */
namespace Orvel;

/// <summary>Adds to the attack.</summary>
public sealed class UstateLogic_AttackChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fAttack += mValue;
}
