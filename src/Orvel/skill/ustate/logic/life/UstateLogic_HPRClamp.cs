namespace Orvel;

/// <summary>Keeps the life between two shares of what it was at most before this.</summary>
public sealed class UstateLogic_HPRClamp : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        float hpmax = Player.mAttr?.GetMaxHp() ?? 0;
        (UstateAttr.fHPClampMin, UstateAttr.fHPClampMax) = (ParamF("Min") * hpmax, ParamF("Max") * hpmax);
    }
}
