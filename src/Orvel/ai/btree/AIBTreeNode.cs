using Vorn.Lua;

namespace Orvel;

/// <summary>A node of a behaviour tree. It works on the character of the AI that runs the tree.</summary>
[NotForScripts]
public abstract partial class AIBTreeNode
{
    /// <summary>The stored parameters, and the kind's defaults for those that are missing.</summary>
    public FunctionParamSet mFps = new();

    /// <summary>The index of its record in the stored tree.</summary>
    public int nAutoID;
    public AIBTreeGraph? mOwner;
    public AIBTreeNode? mParent;
    public readonly List<AIBTreeNode> lstChild = [];
    public eAIBTreeNodeState eState;
    public AIBTTreeNodeSerialized mNodeConf;
    public object? oEditorData;

    /// <summary>Whether <see cref="AIBTreeGraph.DebugDraw"/> already covers the node.</summary>
    internal bool bListed;

    public bool IsContainer => MaxChildrenCount > 0;
    public virtual int MaxChildrenCount => 0;
    public abstract eAIBTreeNodeType NodeType { get; }

    public virtual void Init_RunTime(AIBTreeGraph graph) => mOwner = graph;

    public virtual string GetDefaultParams() => "";

    public virtual void DoStart() { }

    public virtual void DoUpdate(float dt) => _NotifyGraphOnUpdate();

    /// <summary>Breaks off what runs in the node: a walk stops. The act of an attack goes on.</summary>
    public virtual void DoEnd()
    {
        foreach (var child in lstChild)
            if (child.eState == eAIBTreeNodeState.execute)
                child.DoEnd();
    }

    public virtual void DoReset() => eState = eAIBTreeNodeState.none;

    /// <summary>
    /// Called when a node below was started from outside, as an input is by a hit. Marks this node and those above it
    /// as running.
    /// </summary>
    public virtual void OnChildForceExecute(AIBTreeNode child, AIBTreeNode subject)
    {
        eState = eAIBTreeNodeState.execute;
        mParent?.OnChildForceExecute(this, subject);
    }

    /// <summary>One line that describes the node.</summary>
    public virtual string GetDesc() => mFps.ToString();

    public virtual void DebugDraw() { }

    protected void _NotifyGraphOnUpdate() => mOwner?.OnSubNodeUpdating(this);

    /// <summary>
    /// Whether something that a node did has ended or stopped the AI, or keeps it from acting. All code that is still
    /// inside the graph then returns. Unless the AI has ended, a later step goes on from there.
    /// </summary>
    protected bool IsInterrupted => mOwner is { mRootNode: null } or { mOwner.MayAct: false };

    protected bool _StartChild(int index)
    {
        if (GetChild(index) is not { } child)
            return false;

        child.DoStart();
        return true;
    }
}
