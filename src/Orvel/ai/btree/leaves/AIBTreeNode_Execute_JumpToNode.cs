namespace Orvel;

/// <summary>Has the tree go on at another input with its next step.</summary>
public sealed class AIBTreeNode_Execute_JumpToNode : AIBTreeNode_Execute
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_jumpnode;

    public override string GetDefaultParams() => "dest=?";

    public override void DoStart() =>
        eState = mOwner?.TriggerInput(mFps.GetS("dest"), false) != null ? Succeeded : Failed;
}
