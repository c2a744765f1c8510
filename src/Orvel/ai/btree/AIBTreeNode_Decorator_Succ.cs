/*
 * Succeeds once its child is no longer running, or at once if it has none. The base class drives
 * the child and holds back Change while the tree is interrupted.
 */
namespace Orvel;

/// <summary>Runs its child, then succeeds whatever the result.</summary>
public sealed class AIBTreeNode_Decorator_Succ : AIBTreeNode_Decorator
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.decorator_succ;

    public override string GetDesc() => "永远成功";

    protected override eAIBTreeNodeState AloneAtStart => eAIBTreeNodeState.succ;
    protected override eAIBTreeNodeState AloneAtUpdate => eAIBTreeNodeState.succ;

    protected override eAIBTreeNodeState Change(eAIBTreeNodeState result) => eAIBTreeNodeState.succ;
}
