namespace Orvel;

/// <summary>Kills one character. With anything in the second parameter it is just gone.</summary>
public sealed class BLLInstruction_KillNPC : BLLInstruction_Implement
{
    public override void DoStart() => Kill(Target(), Text(1) != "");
}
