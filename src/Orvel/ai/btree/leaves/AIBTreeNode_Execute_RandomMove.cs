namespace Orvel;

/// <summary>Takes another place around the target.</summary>
public sealed class AIBTreeNode_Execute_RandomMove : AIBTreeNode_Execute
{
    float fTimeoutRemain;
    float fMoveDestMargin;
    Vector2 vMoveDest;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_randommove;

    public override string GetDefaultParams() => "radius=6;radius_avoid=3;timeout=3;mode=far;act=110";

    public override void DoStart()
    {
        eState = Failed;
        if (Player is not { } player || TargetOf(player) is not { } target)
            return;

        eState = Running;
        fTimeoutRemain = F("timeout");
        vMoveDest = Choose(OnGround(player), OnGround(target), fTimeoutRemain * (player.mAttr?.MoveSpeed ?? 0));
        if (player.mStateMgr != null)
            player.mStateMgr.nDefaultMoveParam = I("act");
    }

    static Vector2 OnGround(PlayerObj player) => new(player.GetPos().X, player.GetPos().Z);

    /// <summary>As far as it can get in its time, and not too far from the target nor too near.</summary>
    Vector2 Choose(Vector2 from, Vector2 target, float reach)
    {
        var ahead = target - from;
        if (ahead != default)
            ahead = Vector2.Normalize(ahead);
        string mode = mFps.GetS("mode");
        float along = Rng.Range(mode == "near" ? 0 : -reach, mode == "far" ? 0 : reach),
            side = Rng.Range(-reach, reach);
        var offset = from + along * ahead + side * new Vector2(ahead.Y, -ahead.X) - target;
        float distance = offset.Length(),
            most = F("radius"),
            least = F("radius_avoid");
        if (distance > most)
            offset *= most / distance;
        else if (distance >= 0.1f && distance < least)
            offset *= least / distance;
        return AIUtil.ClampMoveDestToRegion(from, target + offset, -1);
    }

    public override void DoUpdate(float dt)
    {
        base.DoUpdate(dt);
        if (eState != Running || Player is not { } player)
            return;

        fMoveDestMargin = MathF.Max(0.5f, (player.mAttr?.MoveSpeed ?? 0) * (AI?.fUpdateInterval ?? 0));
        var way = vMoveDest - OnGround(player);
        if (TargetOf(player) == null || (fTimeoutRemain -= dt) <= 0)
            eState = Failed;
        else if (way.Length() < fMoveDestMargin)
            eState = Succeeded;
        player.mInput?.SteerTo(eState == Running ? way : default);
    }

    public override void DoEnd()
    {
        if (Player is not { } player)
            return;

        player.mInput?.SteerTo(default);
        if (player.mStateMgr != null)
            player.mStateMgr.nDefaultMoveParam = PlayerDef.DEFAULT_MOVE_ACT;
    }
}
