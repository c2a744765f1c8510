/*
 * Supplies the hero's ground position as the goal of the inherited walk. DoStart leaves the state
 * at Failed unless that goal exists; DoUpdate asks for it again, so the walk tracks a moving hero
 * and fails once he is dead.
 */
namespace Orvel;

/// <summary>Brings the character near the hero whom the player steers.</summary>
public sealed class AIBTreeNode_Execute_FollowSelf : AIBTreeNode_Execute_Move
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_followself;

    public override string GetDefaultParams() => "radius=5;radius_avoid=0;timeout=3";

    public override void DoStart()
    {
        eState = Failed;
        if (Player is { } player && Goal(player) != null)
            Begin(player);
    }

    protected override Vector2? Goal(PlayerObj player) =>
        player.Battle?.GetSelfPlayer() is { } self && self.IsAlive() ? self.GroundPos() : null;
}
