namespace Orvel;

/// <summary>Keeps the HP between two values.</summary>
public sealed class UstateLogic_HPClamp : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        UstateAttr.fHPClampMin = ParamF("Min");
        UstateAttr.fHPClampMax = ParamF("Max");
    }
}
