namespace Orvel;

/// <summary>Gives the focus to a section. No kind of instruction uses this class.</summary>
public sealed class BLLInstruction_TeleportSection : BLLInstruction_Implement
{
    public override void DoStart() => Battle?.TeleportSection(Int(0));
}
