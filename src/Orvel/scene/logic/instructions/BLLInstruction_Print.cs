namespace Orvel;

/// <summary>Writes a line into the log.</summary>
public sealed class BLLInstruction_Print : BLLInstruction_Implement
{
    public override void DoStart() => LogMgr.Log(LogMgr.LOG_AN, Text(0));
}
