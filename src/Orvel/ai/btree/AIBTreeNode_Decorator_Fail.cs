/*
 * Fails once its child is no longer running. The base class starts and updates the child, and
 * calls Change only when the child's state is not execute and the tree is not interrupted.
 */
namespace Orvel;

/// <summary>Runs its child, then fails whatever the result.</summary>
public sealed class AIBTreeNode_Decorator_Fail : AIBTreeNode_Decorator
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.decorator_fail;

    public override string GetDesc() => "永远失败";

    protected override eAIBTreeNodeState AloneAtStart => eAIBTreeNodeState.fail;
    protected override eAIBTreeNodeState AloneAtUpdate => eAIBTreeNodeState.fail;

    protected override eAIBTreeNodeState Change(eAIBTreeNodeState result) => eAIBTreeNodeState.fail;
}
