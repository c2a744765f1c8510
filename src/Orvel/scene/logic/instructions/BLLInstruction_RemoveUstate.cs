namespace Orvel;

/// <summary>Takes a ustate from the hero, or from all NPCs of a serial.</summary>
public sealed class BLLInstruction_RemoveUstate : BLLInstruction_Implement
{
    public override void DoStart() => ForEachOfSerial(Int(0), pl => pl.mUstateMgr?.Remove(Int(1)));
}
