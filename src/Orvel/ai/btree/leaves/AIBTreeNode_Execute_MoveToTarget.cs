namespace Orvel;

/// <summary>Goes to the target, if wanted round the far side from the nearest ally: two enemies then come from two sides.</summary>
public sealed class AIBTreeNode_Execute_MoveToTarget : AIBTreeNode_Execute_Move
{
    const float AVOID_TARGET_DIST = 5;

    Vector2 vTargetOffset_AvoidAlly;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_movetotarget;

    public override string GetDefaultParams() => "radius=5;radius_avoid=0;timeout=3;interrupt_prob=0;avoidoffset=0";

    public override void DoStart()
    {
        eState = Failed;
        if (Player is not { } player || TargetOf(player) is not { } target || AIUtil.Probability(F("interrupt_prob")))
            return;

        Begin(player);
        if (Battle.Cur?.mPlayerManager is { } roster)
            vTargetOffset_AvoidAlly = AvoidAlly(player, target, roster, F("avoidoffset"));
    }

    static Vector2 AvoidAlly(PlayerObj player, PlayerObj target, PlayerManager roster, float strength)
    {
        if (strength <= 0 || NearestAlly(player, roster) is not { } ally)
            return default;

        var toTarget = target.GetPos() - player.GetPos();
        var toAlly = ally.GetPos() - player.GetPos();
        var aside = new Vector2(-toTarget.Z, toTarget.X) * strength;
        return toTarget.Z * toAlly.X - toTarget.X * toAlly.Z >= 0 ? aside : -aside;
    }

    static PlayerObj? NearestAlly(PlayerObj player, PlayerManager roster)
    {
        PlayerObj? nearest = null;
        float best = AVOID_TARGET_DIST * AVOID_TARGET_DIST;
        var at = player.GetPos();
        for (int i = 0; i < roster.Count; i++)
        {
            if (
                roster.At(i).mPlayerObj is not { } other
                || other == player
                || !other.IsAlive()
                || other.GetTeam() != player.GetTeam()
                || !other.IsValidTarget()
            )
                continue;

            var way = other.GetPos() - at;
            float distance = way.X * way.X + way.Z * way.Z;
            if (distance < best)
            {
                nearest = other;
                best = distance;
            }
        }
        return nearest;
    }

    protected override Vector2? Goal(PlayerObj player) =>
        TargetOf(player)?.GetPos() is { } at ? new Vector2(at.X, at.Z) + vTargetOffset_AvoidAlly : null;
}
