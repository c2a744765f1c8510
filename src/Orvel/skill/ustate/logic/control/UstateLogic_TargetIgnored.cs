namespace Orvel;

/// <summary>Nobody goes for the character.</summary>
public sealed class UstateLogic_TargetIgnored : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bTargetIgnored = true;
}
