/*
 * Stands above the inputs and ends with the result of the current one; it does not try another
 * input when that fails.
 */
namespace Orvel;

/// <summary>Holds the inputs of a tree, one of which is at work.</summary>
public sealed class AIBTreeNode_VirtualRoot : AIBTreeNode_Composite
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.virtual_root;

    public override string GetDesc() => "根节点";

    /// <summary>
    /// A white_result becomes succ here.
    /// </summary>
    protected override void OnChildDone(eAIBTreeNodeState result) =>
        eState = result == eAIBTreeNodeState.fail ? result : eAIBTreeNodeState.succ;

    public AIBTreeNode_Input? FindInputNodeByName(string name)
    {
        // The first match wins. Keys are filled in by Init_RunTime, so search after it.
        foreach (var child in lstChild)
            if (child is AIBTreeNode_Input input && input.sNodeKey == name)
                return input;
        return null;
    }
}
