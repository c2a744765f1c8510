namespace Orvel;

/// <summary>Shows a shout: a short text that the scripts know by its number.</summary>
public sealed class BLLInstruction_UIShout : BLLInstruction_Implement
{
    public override void DoStart() =>
        ScriptMgr.Instance.ScriptStaticCall("BattleUtils.ShowUIShout", ScriptUtils.GetParams1(Int(0)));
}
