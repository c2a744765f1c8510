namespace Orvel;

/// <summary>The character's level of super armour is at least the logic's value.</summary>
public sealed class UstateLogic_BatiLowerBound : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fBatiLowerBound = MathF.Max(UstateAttr.fBatiLowerBound, mValue);
}
