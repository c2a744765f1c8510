namespace Orvel;

/// <summary>One hit property acts as another.</summary>
public sealed class UstateLogic_ReplaceHitPro : UstateLogic
{
    public int nFrom, nTo;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        (nFrom, nTo) = (ParamI("From"), ParamI("To"));
    }

    public override void Start() => Player.mReplaceMgr.AddHitProReplace(nFrom, nTo);

    /// <summary>Unless another state has replaced it since.</summary>
    public override void Finish()
    {
        if (Player.mReplaceMgr.TransHitPro(nFrom) == nTo) Player.mReplaceMgr.RemoveHitProReplace(nFrom);
    }
}
