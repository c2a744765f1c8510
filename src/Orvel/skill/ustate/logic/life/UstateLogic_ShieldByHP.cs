namespace Orvel;

/// <summary>
/// A shield as large as a fraction of the maximum HP. Other ustates that change the maximum at the same time do not
/// count yet.
/// </summary>
public sealed class UstateLogic_ShieldByHP : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fShieldMax += mValue * (Player.mAttr?.GetMaxHp() ?? 0);
}
