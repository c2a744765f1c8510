namespace Orvel;

/// <summary>
/// A shield as large as a fraction of the maximum HP. If ustates are changing the maximum in the same update, its old
/// value is used.
/// </summary>
public sealed class UstateLogic_ShieldByHP : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fShieldMax += mValue * (Player.mAttr?.GetMaxHp() ?? 0);
}
