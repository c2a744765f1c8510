/*
 * Acts in its first update only; the inherited IsEnd is true, so the action is over even if a dead
 * or passive character skipped the turn.
 */
namespace Orvel;

/// <summary>Turns the character to its target.</summary>
public sealed class AIAction_TurnToTarget : AIPooledAction<AIAction_TurnToTarget>
{
    public static AIAction_TurnToTarget CreateNew() => Take();

    public override void UpdateFirst()
    {
        if (!mPlayer.IsAlive() || PlayerDef.IsPassiveState(mPlayer.GetState()))
            return;

        mPlayer.mInput?.ClearOnce();
        mPlayer.SetFaceToPlayer(mPlayer.mTargetMgr?.GetDefaultTarget());
    }
}
