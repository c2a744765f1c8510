/*
 * Runs parameter 0 as script source when the instruction starts and discards the result.
 */
namespace Orvel;

/// <summary>Runs a script.</summary>
public sealed class BLLInstruction_DoScript : BLLInstruction_Implement
{
    public override void DoStart() => ScriptMgr.Instance.ScriptDoString(Text(0), out _);
}
