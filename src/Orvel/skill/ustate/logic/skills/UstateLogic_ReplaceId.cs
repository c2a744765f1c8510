namespace Orvel;

/// <summary>The base of the logics that use one id in place of another.</summary>
public abstract class UstateLogic_ReplaceId : UstateLogic
{
    public int nFrom;
    public int nTo;

    private protected abstract HeldMap<int, int> Replaced { get; }

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        nFrom = ParamI("From");
        nTo = ParamI("To");
    }

    public override void Start() => Replaced.Hold(nFrom, this, nTo);

    public override void TakeBack() => Replaced.Release(nFrom, this);
}
