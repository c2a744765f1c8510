namespace Orvel;

/// <summary>
/// Keeps the HP between the fractions "Min" and "Max" of the maximum. If ustates are changing the maximum in the same
/// update, its old value is used.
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
