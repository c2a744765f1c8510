/*
 * Clears the input once, then lets the timer run; with fWait 0 it ends after the first update
 * whose dt is above 0.
 */
namespace Orvel;

/// <summary>Stands for a while.</summary>
public sealed class AIAction_Wait : AIPooledAction<AIAction_Wait>
{
    public float fWait;

    public static AIAction_Wait CreateNew(float fWait)
    {
        var made = Take();
        made.fWait = fWait;
        return made;
    }

    public override void UpdateFirst() => mPlayer?.mInput?.ClearOnce();

    public override bool IsEnd() => mfActionTimer > fWait;
}
