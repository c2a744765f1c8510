namespace Orvel;

/// <summary>The character's hits break at least this level of super armour.</summary>
public sealed class UstateLogic_RemoveBatiLowerBound : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fAntiBatiLowerBound = MathF.Max(UstateAttr.fAntiBatiLowerBound, mValue);
}
