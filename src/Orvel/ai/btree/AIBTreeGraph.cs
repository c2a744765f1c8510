using Vorn.Lua;

namespace Orvel;

/// <summary>A behaviour tree at work for one AI. Its root holds inputs, which are started by their names.</summary>
[NotForScripts]
public sealed partial class AIBTreeGraph
{
    public string sName = "";
    public PlayerAI? mOwner;

    /// <summary>Null once the graph has been released or replaced.</summary>
    public AIBTreeNode_VirtualRoot? mRootNode = new();

    /// <summary>The leaves that have been updated, for <see cref="DebugDraw"/>.</summary>
    readonly List<AIBTreeNode> _lstLastFrameUpdatedNode = [];
    string _sTriggerInputNextFrame = "";

    public void Init_RunTime(PlayerAI owner)
    {
        mOwner = owner;
        if (mRootNode != null)
            Init(mRootNode);
    }

    void Init(AIBTreeNode node)
    {
        node.Init_RunTime(this);
        foreach (var child in node.lstChild)
            Init(child);
    }

    public void DoStart() => mRootNode?.DoStart();

    /// <summary>
    /// Steps the tree. When an input has ended, the tree's first input starts. A node that replaces the AI releases the
    /// graph in mid-step.
    /// </summary>
    public void DoUpdate(float dt)
    {
        if (_sTriggerInputNextFrame != "")
        {
            string name = _sTriggerInputNextFrame;
            _sTriggerInputNextFrame = "";
            _TriggerInputImmediate(name);
        }
        mRootNode?.DoUpdate(dt);
        if (mRootNode is { eState: eAIBTreeNodeState.succ or eAIBTreeNodeState.fail })
            mRootNode.DoStart();
    }

    /// <summary>
    /// Starts the input of this name, at once or with the next step. Of several requests for the next step, the last
    /// applies. Null if there is no such input.
    /// </summary>
    public AIBTreeNode_Input? TriggerInput(string name, bool bImmediate)
    {
        if (bImmediate)
            return _TriggerInputImmediate(name);

        _sTriggerInputNextFrame = name;
        return mRootNode?.FindInputNodeByName(name);
    }

    AIBTreeNode_Input? _TriggerInputImmediate(string name)
    {
        if (mRootNode is not { } root || root.FindInputNodeByName(name) is not { } input)
            return null;

        root.DoEnd();
        foreach (var child in root.lstChild)
            if (child != input)
                child.DoReset();
        input.DoStart();
        root.OnChildForceExecute(input, input);
        return input;
    }

    public void Release()
    {
        var root = mRootNode;
        mRootNode = null;
        root?.DoEnd();
    }

    public void OnSubNodeUpdating(AIBTreeNode node)
    {
        if (node.bListed)
            return;

        node.bListed = true;
        _lstLastFrameUpdatedNode.Add(node);
    }

    public void DebugDraw()
    {
        foreach (var node in _lstLastFrameUpdatedNode)
            node.DebugDraw();
    }
}
