namespace Orvel;

/// <summary>A place where the tree can be entered.</summary>
public sealed class AIBTreeNode_Input : AIBTreeNode_Select
{
    public string sNodeKey = "";

    /// <summary>Seconds until a hit may enter here again; <see cref="PlayerAI_BTree"/> counts them down.</summary>
    public float fTriggerCDRemain;

    public override int MaxChildrenCount => 1;
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.input;

    public override string GetDefaultParams() => "key=main";

    public override string GetDesc() => mFps.GetS("key");

    public override void Init_RunTime(AIBTreeGraph graph)
    {
        base.Init_RunTime(graph);
        sNodeKey = mFps.GetS("key");
    }
}
