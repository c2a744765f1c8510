namespace Orvel;

/// <summary>Gives a ustate to the hero, or to all NPCs of a serial.</summary>
public sealed class BLLInstruction_AddUstate : BLLInstruction_Implement
{
    public override void DoStart()
    {
        float overlap = int.TryParse(Text(4), out int times) ? times : 1;
        ForEachOfSerial(Int(0), pl => pl.mUstateMgr?.AddUstate(Int(1), Float(2), Float(3), overlap, null, null));
    }
}
