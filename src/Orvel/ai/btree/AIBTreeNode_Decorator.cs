namespace Orvel;

/// <summary>Changes the result of its only child.</summary>
public abstract class AIBTreeNode_Decorator : AIBTreeNode
{
    public override int MaxChildrenCount => 1;

    protected abstract eAIBTreeNodeState Change(eAIBTreeNodeState result);

    /// <summary>The result of <see cref="DoStart"/> if there is no child.</summary>
    protected abstract eAIBTreeNodeState AloneAtStart { get; }

    /// <summary>The result of <see cref="DoUpdate"/> if there is no child.</summary>
    protected abstract eAIBTreeNodeState AloneAtUpdate { get; }

    public override void DoStart()
    {
        eState = eAIBTreeNodeState.execute;
        if (_StartChild(0))
            TakeOver();
        else
            eState = AloneAtStart;
    }

    public override void DoUpdate(float dt)
    {
        if (GetChild(0) is not { } child)
        {
            eState = AloneAtUpdate;
            return;
        }
        child.DoUpdate(dt);
        TakeOver();
    }

    void TakeOver()
    {
        var result = lstChild[0].eState;
        if (!IsInterrupted && result != eAIBTreeNodeState.execute)
            eState = Change(result);
    }

    public override void DoReset()
    {
        base.DoReset();
        GetChild(0)?.DoReset();
    }
}
