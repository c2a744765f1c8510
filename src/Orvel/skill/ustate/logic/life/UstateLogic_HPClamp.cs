namespace Orvel;

/// <summary>Sets the limits "Min" and "Max" for <see cref="PlayerAttr.SetHP"/>; a "Max" of 0 is no limit.</summary>
public sealed class UstateLogic_HPClamp : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        UstateAttr.fHPClampMin = ParamF("Min");
        UstateAttr.fHPClampMax = ParamF("Max");
    }
}
