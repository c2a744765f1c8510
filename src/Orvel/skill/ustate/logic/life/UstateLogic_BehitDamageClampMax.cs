namespace Orvel;

/// <summary>No hit takes more than this share of the maximum HP, extra damage aside.</summary>
public sealed class UstateLogic_BehitDamageClampMax : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fBehitDamageClampMax = MathF.Min(mValue, UstateAttr.fBehitDamageClampMax);
}
