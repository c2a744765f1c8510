namespace Orvel;

/// <summary>The level of super armour is at least this.</summary>
public sealed class UstateLogic_BatiLowerBound : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fBatiLowerBound = MathF.Max(UstateAttr.fBatiLowerBound, mValue);
}
