namespace Orvel;

/// <summary>Changes the fury by this much every second.</summary>
public sealed class UstateLogic_FuryAddPerSec : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fFuryAddPerSec += mValue;
}
