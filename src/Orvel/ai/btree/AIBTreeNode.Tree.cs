/*
 * Links nodes to parents and children, and converts them from and to stored records.
 * FromSerialized makes a node by its kind, lets it read its record and then fills in the defaults;
 * linking it into a tree is left to the caller.
 */
namespace Orvel;

// Children and the stored form.
public abstract partial class AIBTreeNode
{
    public void AppendChild(AIBTreeNode node) => AppendInsertChild(node, lstChild.Count);

    public void AppendInsertChild(AIBTreeNode node, int position)
    {
        // A node that is already a child keeps its place, and position is ignored. For a new one
        // it must lie in 0 to Count, or Insert throws.
        if (!lstChild.Contains(node))
            lstChild.Insert(position, node);
        node.mParent = this;
    }

    public void RemoveChild(AIBTreeNode node) => lstChild.Remove(node);

    /// <summary>
    /// As uint, -1 becomes a huge number, so one test rejects both negative and too large indexes.
    /// </summary>
    public AIBTreeNode? GetChild(int index) => (uint)index < (uint)lstChild.Count ? lstChild[index] : null;

    public int ChildOrder(AIBTreeNode child) => lstChild.IndexOf(child);

    public int OrderInParent() => mParent?.ChildOrder(this) ?? -1;

    public bool ContainsChild(AIBTreeNode node) => node == this || lstChild.Exists(child => child.ContainsChild(node));

    public AIBTreeNode? FindChildByAutoID(int id)
    {
        // Searches depth first and does not test this node's own number.
        foreach (var child in lstChild)
            if ((child.nAutoID == id ? child : child.FindChildByAutoID(id)) is { } found)
                return found;
        return null;
    }

    /// <summary>Null for a kind that has no node.</summary>
    public static AIBTreeNode? FromSerialized(AIBTTreeNodeSerialized record)
    {
        var node = NewNodeByType(record.eType);
        node?.ParseSerializedData(record);
        node?.InitCheckDefaultParams();
        return node;
    }

    public virtual void ParseSerializedData(AIBTTreeNodeSerialized record)
    {
        mNodeConf = record;
        mFps = new(record.sParams);
    }

    public void InitCheckDefaultParams()
    {
        // The defaults go in first and the stored values are merged over them, so a stored value
        // wins.
        var all = new FunctionParamSet(GetDefaultParams());
        all.MergeFrom(mFps);
        mFps = all;
    }

    public AIBTTreeNodeSerialized ToSerialized() =>
        mNodeConf with
        {
            eType = NodeType,
            sParams = mFps.ToString(),
            parent_order = mParent?.nAutoID ?? -1,
        };
}
