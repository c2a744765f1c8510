namespace Orvel;

/// <summary>Hits with a certain special flag do more damage, for instance those from behind.</summary>
public sealed class UstateLogic_ConditionalAddDamage : UstateLogic
{
    public int nSpecFlagType;
    public float fAddDam;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        nSpecFlagType = ParamI("flag");
        fAddDam = ParamF("dam");
    }

    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        if (nSpecFlagType >= 1 && nSpecFlagType < UstateAttr.arSpecFlagAddDam.Length)
            UstateAttr.arSpecFlagAddDam[nSpecFlagType] += fAddDam * mValue;
    }
}
