namespace Orvel;

/// <summary>The character is no target for others.</summary>
public sealed class UstateLogic_TargetIgnored : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.bTargetIgnored = true;
}
