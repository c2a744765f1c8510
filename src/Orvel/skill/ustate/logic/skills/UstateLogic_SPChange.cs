/*
 * Changes the SP chosen by the SPIndex parameter by mValue in Start, with no later update and
 * nothing undone afterwards.
 */
namespace Orvel;

/// <summary>Gives or takes SP once.</summary>
public sealed class UstateLogic_SPChange : UstateLogic
{
    public int nSPIndex;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        nSPIndex = ParamI("SPIndex");
    }

    public override void Start() => Player.ChangeSPBy(mValue, nSPIndex);
}
