using Vorn.Lua;

namespace Orvel;

/// <summary>A node as it is stored.</summary>
[NotForScripts]
public struct AIBTTreeNodeSerialized : IAssetSearchCompContentLine
{
    public eAIBTreeNodeType eType;

    /// <summary>"name=value" pairs with ";" between.</summary>
    public string sParams;

    /// <summary>The index of its parent's record; -1 for the root.</summary>
    public int parent_order;

    /// <summary>Its weight among the children of a random select.</summary>
    public float fWeight;

    /// <summary>The node's position in a drawing of the tree; without effect.</summary>
    public Vector2 vLocalPosition;
    public string sComment;

    public readonly string GetSearchableContent() => $"{AIBTreeNode.NodeType2String(eType)}:{sParams}::{sComment}";
}
