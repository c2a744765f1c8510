/*
 * Swaps success and failure of its child, which the base class runs and whose state it hands to
 * Change once that is no longer execute.
 */
namespace Orvel;

/// <summary>Succeeds where its child fails, and the other way round.</summary>
public sealed class AIBTreeNode_Decorator_Invert : AIBTreeNode_Decorator
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.decorator_invert;

    public override string GetDesc() => "反转成功与失败";

    protected override eAIBTreeNodeState AloneAtStart => eAIBTreeNodeState.succ;
    protected override eAIBTreeNodeState AloneAtUpdate => eAIBTreeNodeState.fail;

    /// <summary>
    /// A white_result is neither success nor failure and passes through unchanged; a child still at
    /// none leaves this node running.
    /// </summary>
    protected override eAIBTreeNodeState Change(eAIBTreeNodeState result) =>
        result switch
        {
            eAIBTreeNodeState.succ => eAIBTreeNodeState.fail,
            eAIBTreeNodeState.fail => eAIBTreeNodeState.succ,
            eAIBTreeNodeState.white_result => result,
            _ => eAIBTreeNodeState.execute,
        };
}
