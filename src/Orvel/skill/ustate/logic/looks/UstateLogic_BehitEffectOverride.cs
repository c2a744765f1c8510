namespace Orvel;

/// <summary>Replaces the effect shown when the character is hit. Of several such ustates, the first applies.</summary>
public sealed class UstateLogic_BehitEffectOverride : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        if (UstateAttr.sBehitEffectOverride == "")
            UstateAttr.sBehitEffectOverride = mConf.mParamSet?.Get("Effect") as string ?? "";
    }
}
