namespace Orvel;

/// <summary>Shows one of the big shouts.</summary>
public sealed class BLLInstruction_UIShout : BLLInstruction_Implement
{
    public override void DoStart() =>
        ScriptMgr.Instance.ScriptStaticCall("BattleUtils.ShowUIShout", ScriptUtils.GetParams1(Int(0)));
}
