namespace Orvel;

/// <summary>At least that hard to stop.</summary>
public sealed class UstateLogic_BatiLowerBound : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fBatiLowerBound = MathF.Max(UstateAttr.fBatiLowerBound, mValue);
}
