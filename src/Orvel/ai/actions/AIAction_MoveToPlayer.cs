/*
 * Steers straight at the target's current position, recomputed in each update, with no regard for
 * walls. The walk ends when the target is gone, the time is up or the ground distance falls below
 * fRange.
 */
namespace Orvel;

/// <summary>Follows a target until near enough. Waits while the character attacks or is hurt.</summary>
public sealed class AIAction_MoveToPlayer : AIMoveAction<AIAction_MoveToPlayer>
{
    public GameSceneEntity? mTarg;
    public float fRange;

    public static AIAction_MoveToPlayer CreateNew(GameSceneEntity? trTarget, float range, float fTimeOut)
    {
        var made = Take();
        made.mTarg = trTarget;
        made.fRange = range;
        made.fTimeOut = fTimeOut;
        made.bEnded = false;
        return made;
    }

    protected override void Steer(PlayerObj player, PlayerInput input, float dt)
    {
        if (!mTarg.IsAlive())
        {
            End();
            return;
        }
        // Only steering pauses here. The timer runs on, so a long act can use up fTimeOut, and the
        // walk then ends as soon as the character is free.
        if (IsBusy)
            return;

        var way = player.GroundWayTo(mTarg.GetPos());
        if (IsLate || way.LengthSquared() < fRange * fRange)
            End();
        else
            input.SteerTo(way);
    }

    public override void Release()
    {
        mTarg = null;
        base.Release();
    }
}
