namespace Orvel;

/// <summary>Being hit looks different. The first such ustate counts.</summary>
public sealed class UstateLogic_BehitEffectOverride : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        if (UstateAttr.sBehitEffectOverride == "")
            UstateAttr.sBehitEffectOverride = mConf.mParamSet?.Get("Effect") as string ?? "";
    }
}
