namespace Orvel;

/// <summary>A shield as large as a share of the maximum HP, as that was before this update.</summary>
public sealed class UstateLogic_ShieldByHP : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fShieldMax += mValue * (Player.mAttr?.GetMaxHp() ?? 0);
}
