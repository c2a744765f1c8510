namespace Orvel;

/// <summary>
/// Picks a random position around the character, corrects its distance from the target, and walks there.
/// </summary>
public sealed class AIBTreeNode_Execute_RandomMove : AIBTreeNode_Execute
{
    /// <summary>
    /// In metres. A position nearer to the target than this is not moved out to "radius_avoid": its direction from the
    /// target is not clear.
    /// </summary>
    const float OnTarget = 0.1f;
    const float LeastMargin = 0.5f;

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
        fTimeoutRemain = Number("timeout");
        vMoveDest = Choose(player.GroundPos(), target.GroundPos(), fTimeoutRemain * (player.mAttr?.MoveSpeed ?? 0));
        if (player.mStateMgr != null)
            player.mStateMgr.nDefaultMoveParam = Integer("act");
    }

    /// <summary>
    /// Picks a position around the character at random, and moves it to between "radius_avoid" and "radius" from the
    /// target, then into the walkable section.
    /// </summary>
    Vector2 Choose(Vector2 from, Vector2 target, float reach)
    {
        var ahead = target - from;
        if (ahead != default)
            ahead = Vector2.Normalize(ahead);
        string mode = mFps.GetS("mode");
        float along = Rng.Range(mode == "near" ? 0 : -reach, mode == "far" ? 0 : reach);
        float side = Rng.Range(-reach, reach);
        var offset = from + along * ahead + side * new Vector2(ahead.Y, -ahead.X) - target;
        float distance = offset.Length();
        float most = Number("radius");
        float least = Number("radius_avoid");
        if (distance > most)
            offset *= most / distance;
        else if (distance >= OnTarget && distance < least)
            offset *= least / distance;
        return AIUtil.ClampMoveDestToRegion(from, target + offset, AIUtil.NoSectionHint);
    }

    public override void DoUpdate(float dt)
    {
        base.DoUpdate(dt);
        if (eState != Running || Player is not { } player)
            return;

        fMoveDestMargin = MathF.Max(LeastMargin, (player.mAttr?.MoveSpeed ?? 0) * (AI?.fUpdateInterval ?? 0));
        var way = vMoveDest - player.GroundPos();
        fTimeoutRemain -= dt;
        if (TargetOf(player) == null || fTimeoutRemain <= 0)
            eState = Failed;
        else if (way.Length() < fMoveDestMargin)
            eState = Succeeded;

        if (eState == Running)
            player.mInput?.SteerTo(way);
        else
            DoEnd();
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
