namespace Orvel;

/// <summary>Limits the damage of each hit; see <see cref="PlayerUstateAttr.fBehitDamageClampMax"/>.</summary>
public sealed class UstateLogic_BehitDamageClampMax : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fBehitDamageClampMax = MathF.Min(mValue, UstateAttr.fBehitDamageClampMax);
}
