namespace Orvel;

/// <summary>A node that has one of its children at work at a time.</summary>
public abstract class AIBTreeNode_Composite : AIBTreeNode
{
    protected int _nCurChildIndex;

    public override int MaxChildrenCount => 99;

    protected void Begin()
    {
        foreach (var child in lstChild)
            child.DoReset();
        _nCurChildIndex = 0;
        eState = eAIBTreeNodeState.execute;
    }

    /// <summary>Begins a child, or fails when it is not there.</summary>
    protected void StartOrFail(int index)
    {
        _nCurChildIndex = index;
        if (!_StartChild(index))
            eState = eAIBTreeNodeState.fail;
    }

    public override void DoStart()
    {
        Begin();
        StartOrFail(0);
    }

    public sealed override void DoUpdate(float dt)
    {
        if (eState != eAIBTreeNodeState.execute || IsInterrupted)
            return;

        if (GetChild(_nCurChildIndex) is not { } child)
        {
            eState = eAIBTreeNodeState.fail;
            return;
        }
        child.DoUpdate(dt);
        bool done = child.eState is not (eAIBTreeNodeState.none or eAIBTreeNodeState.execute);
        if (done && !IsInterrupted)
            OnChildDone(child.eState);
    }

    /// <summary>The current child has ended: with succ, fail or white_result.</summary>
    protected abstract void OnChildDone(eAIBTreeNodeState result);

    public override void DoReset()
    {
        base.DoReset();
        foreach (var child in lstChild)
            child.DoReset();
    }

    public override void OnChildForceExecute(AIBTreeNode child, AIBTreeNode subject)
    {
        base.OnChildForceExecute(child, subject);
        _nCurChildIndex = ChildOrder(child);
    }
}
