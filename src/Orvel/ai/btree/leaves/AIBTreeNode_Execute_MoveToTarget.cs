/*
 * Walks to the target's current position plus a sideways offset. DoStart works out the offset once
 * from where player, target and nearest ally then stand; the inherited DoUpdate calls Goal, which
 * adds it to wherever the target is now.
 */
namespace Orvel;

/// <summary>
/// Goes to the target. With "avoidoffset", it goes to one side of the target, away from the nearest ally, so that two
/// characters come from two sides.
/// </summary>
public sealed class AIBTreeNode_Execute_MoveToTarget : AIBTreeNode_Execute_Move
{
    /// <summary>
    /// Limits the distance to the ally, not to the target.
    /// </summary>
    const float AVOID_TARGET_DIST = 5;

    Vector2 vTargetOffset_AvoidAlly;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_movetotarget;

    public override string GetDefaultParams() => "radius=5;radius_avoid=0;timeout=3;interrupt_prob=0;avoidoffset=0";

    public override void DoStart()
    {
        eState = Failed;
        if (Player is not { } player || TargetOf(player) is not { } target)
            return;
        // On a hit the node stays Failed and Begin is not reached, so no walk starts.
        if (AIUtil.Probability(Number("interrupt_prob")))
            return;

        Begin(player);
        if (player.Battle?.mPlayerManager is { } roster)
            vTargetOffset_AvoidAlly = AvoidAlly(player, target, roster, Number("avoidoffset"));
    }

    static Vector2 AvoidAlly(PlayerObj player, PlayerObj target, PlayerManager roster, float strength)
    {
        if (strength <= 0 || NearestAlly(player, roster) is not { } ally)
            return default;

        var toTarget = target.GetPos() - player.GetPos();
        var toAlly = ally.GetPos() - player.GetPos();
        // A quarter turn of the way to the target, so the offset grows with that distance: 4 m
        // away at strength 0.5 gives 2 m.
        var aside = new Vector2(-toTarget.Z, toTarget.X) * strength;
        // With the target at x 0, z 4 and the ally at x 2, z 0 from the player, this is 4 * 2 - 0
        // = 8, so the goal shifts towards negative x.
        bool allyOnTheRight = toTarget.Z * toAlly.X - toTarget.X * toAlly.Z >= 0;
        return allyOnTheRight ? aside : -aside;
    }

    static PlayerObj? NearestAlly(PlayerObj player, PlayerManager roster)
    {
        PlayerObj? nearest = null;
        // Squared like the distances below; an ally at exactly 5 m is not taken.
        float best = AVOID_TARGET_DIST * AVOID_TARGET_DIST;
        for (int i = 0; i < roster.Count; i++)
        {
            PlayerObj? other = roster.At(i).mPlayerObj;
            if (!other.IsAlive() || other == player)
                continue;
            if (other.GetTeam() != player.GetTeam() || !other.IsValidTarget())
                continue;

            float distance = player.GroundWayTo(other.GetPos()).LengthSquared();
            if (distance < best)
            {
                nearest = other;
                best = distance;
            }
        }
        return nearest;
    }

    /// <summary>
    /// A lost target makes the whole sum null, which ends the walk as Failed.
    /// </summary>
    protected override Vector2? Goal(PlayerObj player) => TargetOf(player)?.GroundPos() + vTargetOffset_AvoidAlly;
}
