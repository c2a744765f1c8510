namespace Orvel;

/// <summary>Fury comes with time.</summary>
public sealed class UstateLogic_FuryAddPerSec : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fFuryAddPerSec += mValue;
}
