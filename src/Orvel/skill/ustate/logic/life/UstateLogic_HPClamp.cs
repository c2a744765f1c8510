namespace Orvel;

/// <summary>Keeps the life between two values.</summary>
public sealed class UstateLogic_HPClamp : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        (UstateAttr.fHPClampMin, UstateAttr.fHPClampMax) = (ParamF("Min"), ParamF("Max"));
}
