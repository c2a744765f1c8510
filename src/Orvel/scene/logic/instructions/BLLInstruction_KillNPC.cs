namespace Orvel;

/// <summary>Kills one character. With any text in the second parameter it is removed without a death.</summary>
public sealed class BLLInstruction_KillNPC : BLLInstruction_Implement
{
    public override void DoStart() => Kill(Target(), Text(1) != "");
}
