namespace Orvel;

/// <summary>Reserved: trees cannot call scripts, and no stored record makes this node.</summary>
public sealed class AIBTreeNode_Execute_Script : AIBTreeNode_Execute
{
    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_script;
}
