namespace Orvel;

/// <summary>A leaf that tests the character. Without a character, it fails.</summary>
public abstract class AIBTreeNode_Condition : AIBTreeNode_Execute
{
    public override bool IsCondition => true;

    protected abstract bool Holds(PlayerObj player);

    public override void DoStart() => eState = Player is { } player && Holds(player) ? Succeeded : Failed;
}
