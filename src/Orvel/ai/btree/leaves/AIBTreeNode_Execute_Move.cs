namespace Orvel;

/// <summary>Keeps the character between two distances from a place that may move.</summary>
public abstract class AIBTreeNode_Execute_Move : AIBTreeNode_Execute
{
    float fTimeoutRemain;
    float fRadius;
    float fRadius_Avoid;
    Vector3 vStartPos;

    /// <summary>None when it is gone.</summary>
    protected abstract Vector2? Goal(PlayerObj player);

    protected void Begin(PlayerObj player)
    {
        eState = Running;
        (fTimeoutRemain, fRadius, fRadius_Avoid) = (F("timeout"), F("radius"), F("radius_avoid"));
        vStartPos = player.GetPos();
    }

    public override void DoUpdate(float dt)
    {
        base.DoUpdate(dt);
        if (eState != Running || Player is not { } player)
            return;

        if (Goal(player) is not { } goal)
        {
            End(player, Failed);
            return;
        }
        if ((fTimeoutRemain -= dt) <= 0)
        {
            End(player, Failed);
            if (Vector3.Distance(player.GetPos(), vStartPos) < ClientSettings.fNPCMoveTimeoutBlockedDistance)
                AI?.NotifyMoveTimeoutAndMoveBlocked();
            return;
        }
        var at = player.GetPos();
        var way = goal - new Vector2(at.X, at.Z);
        float distance = way.Length();
        if (distance > fRadius)
            player.mInput?.SteerTo(way);
        else if (distance < fRadius_Avoid)
            player.mInput?.SteerTo(-way);
        else
            End(player, Succeeded);
    }

    void End(PlayerObj player, eAIBTreeNodeState result)
    {
        eState = result;
        player.mInput?.SteerTo(default);
    }
}
