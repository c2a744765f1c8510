namespace Orvel;

/// <summary>Keeps the HP between the shares "Min" and "Max" of the maximum, as that was before this update.</summary>
public sealed class UstateLogic_HPRClamp : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        float hpmax = Player.mAttr?.GetMaxHp() ?? 0;
        UstateAttr.fHPClampMin = ParamF("Min") * hpmax;
        UstateAttr.fHPClampMax = ParamF("Max") * hpmax;
    }
}
