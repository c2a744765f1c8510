/*
 * Adds mValue to the shared fDefence sum when attributes are calculated.
 */
namespace Orvel;

/// <summary>Adds to the defence.</summary>
public sealed class UstateLogic_DefenceChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDefence += mValue;
}
