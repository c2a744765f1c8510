/*
 * Moves on to the next child whenever one ends without success; past the last child, StartOrFail
 * finds none and the node fails.
 */
namespace Orvel;

/// <summary>Tries its children in turn until one succeeds.</summary>
public class AIBTreeNode_Select : AIBTreeNode_Composite
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.select;

    public override string GetDesc() => "顺序(成功返回)";

    protected override void OnChildDone(eAIBTreeNodeState result)
    {
        // A white_result also leads to the next child.
        if (result == eAIBTreeNodeState.succ)
            eState = result;
        else
            StartOrFail(_nCurChildIndex + 1);
    }
}
