namespace Orvel;

/// <summary>A hit takes at most this fraction of the maximum HP. Extra damage is not limited.</summary>
public sealed class UstateLogic_BehitDamageClampMax : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fBehitDamageClampMax = MathF.Min(mValue, UstateAttr.fBehitDamageClampMax);
}
