/*
 * Runs a walk that subclasses start: their DoStart calls Begin, which reads the parameters and
 * sets Running, and DoUpdate then asks Goal for a fresh position and steers by it. Both outcomes
 * in DoUpdate pass through End, so the steering is zeroed with the result.
 */
namespace Orvel;

/// <summary>Walks until the distance to a goal, which may move, is between "radius_avoid" and "radius".</summary>
public abstract class AIBTreeNode_Execute_Move : AIBTreeNode_Execute
{
    float fTimeoutRemain;
    float fRadius;
    float fRadius_Avoid;
    Vector3 vStartPos;

    /// <summary>The position of the goal on the ground; null if there is none.</summary>
    protected abstract Vector2? Goal(PlayerObj player);

    protected void Begin(PlayerObj player)
    {
        eState = Running;
        fTimeoutRemain = Number("timeout");
        fRadius = Number("radius");
        fRadius_Avoid = Number("radius_avoid");
        vStartPos = player.GetPos();
    }

    public override void DoUpdate(float dt)
    {
        base.DoUpdate(dt);
        if (eState != Running || Player is not { } player)
            return;

        if (Goal(player) is not { } goal)
        {
            End(Failed);
            return;
        }
        fTimeoutRemain -= dt;
        // Checked before the distance, so a character who arrives in the step that uses up the
        // time still fails.
        if (fTimeoutRemain <= 0)
        {
            End(Failed);
            // Having moved less than this since Begin, in a straight line and not along the path,
            // counts as blocked.
            if (Vector3.Distance(player.GetPos(), vStartPos) < ClientSettings.fNPCMoveTimeoutBlockedDistance)
                AI?.NotifyMoveTimeoutAndMoveBlocked();
            return;
        }
        var way = goal - player.GroundPos();
        float distance = way.Length();
        // Both limits count as arrived: with 5 and 3, a distance of 7 steers closer, 2 steers
        // away, and 3 to 5 succeeds.
        if (distance > fRadius)
            player.mInput?.SteerTo(way);
        else if (distance < fRadius_Avoid)
            player.mInput?.SteerTo(-way);
        else
            End(Succeeded);
    }

    void End(eAIBTreeNodeState result)
    {
        eState = result;
        DoEnd();
    }

    public override void DoEnd() => Player?.mInput?.SteerTo(default);
}
