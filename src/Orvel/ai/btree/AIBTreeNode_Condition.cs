namespace Orvel;

/// <summary>A question about the character; without one it fails.</summary>
public abstract class AIBTreeNode_Condition : AIBTreeNode_Execute
{
    public override bool IsCondition => true;

    protected abstract bool Holds(PlayerObj player);

    public override void DoStart() => eState = Player is { } player && Holds(player) ? Succeeded : Failed;
}
