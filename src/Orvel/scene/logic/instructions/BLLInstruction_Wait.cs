/*
 * Sums the seconds passed to DoUpdate since DoStart and returns true once they reach Int(0)
 * milliseconds: 1500 needs 1.5.
 */
namespace Orvel;

/// <summary>Waits some milliseconds.</summary>
public sealed class BLLInstruction_Wait : BLLInstruction_Implement
{
    int nWaitMS;
    float fTimeEllaps;

    public override void DoStart()
    {
        fTimeEllaps = 0;
        nWaitMS = Int(0);
    }

    public override bool DoUpdate(float fDeltaTime)
    {
        fTimeEllaps += fDeltaTime;
        return fTimeEllaps * 1000 >= nWaitMS;
    }
}
