namespace Orvel;

/// <summary>
/// Shows the character larger or smaller. The boxes with which it hits and is hit keep their size.
/// </summary>
public sealed class UstateLogic_ModelScale : UstateLogic
{
    public Vector3 vScaleInParams;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        vScaleInParams = ParamS("Scale") is { Length: > 0 } text ? GameUtils.String2Vector3(text) : Vector3.One;
    }

    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.vModelScaleMul = vScaleInParams * mValue;
}
