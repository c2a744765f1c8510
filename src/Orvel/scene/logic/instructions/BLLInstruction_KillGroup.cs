namespace Orvel;

/// <summary>Kills a group of NPCs, props included.</summary>
public sealed class BLLInstruction_KillGroup : BLLInstruction_Implement
{
    public override void DoStart()
    {
        if (Battle?.GetNPCListByGroup(Int(0)) is not { } npcs)
            return;

        for (int i = 0; i < npcs.Count; i++)
            Kill(npcs.At(i), false);
    }
}
