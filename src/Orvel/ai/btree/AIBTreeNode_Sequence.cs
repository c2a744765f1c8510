/*
 * Runs its children in order through one loop, which DoStart enters at the first child and
 * OnChildDone at the one after the child that ended.
 */
namespace Orvel;

/// <summary>Runs its children in turn until one fails. When a child ends, the next starts in the same step.</summary>
public sealed class AIBTreeNode_Sequence : AIBTreeNode_Composite
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.sequence;

    public override string GetDesc() => "顺序";

    public override void DoStart()
    {
        Begin();
        _StartChildAndRoll();
    }

    void _StartChildAndRoll()
    {
        for (; _nCurChildIndex < lstChild.Count; _nCurChildIndex++)
        {
            var child = lstChild[_nCurChildIndex];
            child.DoStart();
            // Leaves the state at execute and the index on this child, so a later update can go on
            // from here.
            if (IsInterrupted)
                return;
            // A child that has already ended without failing lets the loop start the next one at
            // once.
            if (child.eState is not (eAIBTreeNodeState.execute or eAIBTreeNodeState.fail))
                continue;

            eState = child.eState;
            return;
        }
        // Also reached when there are no children: an empty sequence succeeds, while an empty
        // select fails.
        eState = eAIBTreeNodeState.succ;
    }

    protected override void OnChildDone(eAIBTreeNodeState result)
    {
        if (result == eAIBTreeNodeState.fail)
        {
            eState = result;
            return;
        }
        _nCurChildIndex++;
        _StartChildAndRoll();
    }
}
