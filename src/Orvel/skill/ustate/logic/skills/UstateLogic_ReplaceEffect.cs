namespace Orvel;

/// <summary>One effect is shown in place of another.</summary>
public sealed class UstateLogic_ReplaceEffect : UstateLogic
{
    public string sFrom = "";
    public string sTo = "";

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        sFrom = ParamS("From");
        sTo = ParamS("To");
    }

    public override void Start() => Player.mReplaceMgr.AddEffectReplace(sFrom, sTo);

    public override void Finish() => Player.mReplaceMgr.RemoveEffectReplace(sFrom, sTo);
}
