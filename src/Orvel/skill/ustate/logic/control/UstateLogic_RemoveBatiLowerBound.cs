namespace Orvel;

/// <summary>Own hits stop at least that easily.</summary>
public sealed class UstateLogic_RemoveBatiLowerBound : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fAntiBatiLowerBound = MathF.Max(UstateAttr.fAntiBatiLowerBound, mValue);
}
