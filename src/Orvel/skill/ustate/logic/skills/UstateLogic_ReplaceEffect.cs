/*
 * Registers sTo as the replacement for sFrom in the player's effect map on Start, with this logic
 * as the holder, and releases that hold in TakeBack.
 */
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

    public override void Start() => Player.mReplaceMgr.mapEffReplace.Hold(sFrom, this, sTo);

    public override void TakeBack() => Player.mReplaceMgr.mapEffReplace.Release(sFrom, this);
}
