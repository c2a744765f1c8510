namespace Orvel;

/// <summary>
/// Like <see cref="UstateLogic_HPClamp"/>, but "Min" and "Max" are fractions of the maximum HP. If ustates are changing
/// the maximum in the same update, its old value is used.
/// </summary>
public sealed class UstateLogic_HPRClamp : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        float hpmax = Player.mAttr?.GetMaxHp() ?? 0;
        UstateAttr.fHPClampMin = ParamF("Min") * hpmax;
        UstateAttr.fHPClampMax = ParamF("Max") * hpmax;
    }
}
