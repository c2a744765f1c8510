namespace Orvel;

/// <summary>
/// Kills all NPCs, props included. With any text in the second parameter they are removed without a death.
/// </summary>
public sealed class BLLInstruction_KillAllNPC : BLLInstruction_Implement
{
    public override void DoStart()
    {
        if (Battle?.GetAllNPCs() is not { } npcs)
            return;

        for (int i = 0; i < npcs.Count; i++)
            Kill(npcs.At(i), Text(1) != "");
    }
}
