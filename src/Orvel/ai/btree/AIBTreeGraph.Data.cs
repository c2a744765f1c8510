namespace Orvel;

// The stored form of the tree, and what finds and removes its nodes.
public sealed partial class AIBTreeGraph
{
    /// <summary>
    /// Builds the tree from its records. A record whose kind has no node is skipped. If the parent of a record is
    /// missing, the reading ends there.
    /// </summary>
    public void ReadFromGraphData(AIBTreeGraphDataAsset? asset)
    {
        mRootNode = new();
        if (asset is not { lstTreeNode.Count: > 0 })
            return;

        sName = asset.sName;
        for (int i = 0; i < asset.lstTreeNode.Count; i++)
        {
            var record = asset.lstTreeNode[i];
            if (record.eType == eAIBTreeNodeType.virtual_root)
                continue;

            int above = Math.Max(record.parent_order, 0);
            if (FindNodeByAutoID(above) is not { } parent)
            {
                LogMgr.LogError(LogMgr.LOG_AN, $"AIBTreeGraphData {asset.sName} have no {above}", true);
                return;
            }
            if (AIBTreeNode.FromSerialized(record) is not { } node)
            {
                LogMgr.LogError(LogMgr.LOG_AN, "error reading: " + asset.sName, true);
                continue;
            }
            node.nAutoID = i;
            parent.AppendChild(node);
        }
    }

    public void SaveToGraphData(AIBTreeGraphDataAsset asset)
    {
        asset.Clear();
        asset.sName = sName;
        if (mRootNode != null)
            _AppendNodeToGraphData(mRootNode, asset);
    }

    static void _AppendNodeToGraphData(AIBTreeNode node, AIBTreeGraphDataAsset asset)
    {
        node.nAutoID = asset.lstTreeNode.Count;
        asset.lstTreeNode.Add(node.ToSerialized());
        foreach (var child in node.lstChild)
            _AppendNodeToGraphData(child, asset);
    }

    public AIBTreeNode? FindNodeByAutoID(int id) =>
        mRootNode?.nAutoID == id ? mRootNode : mRootNode?.FindChildByAutoID(id);

    public bool ContainsNode(AIBTreeNode node) => mRootNode?.ContainsChild(node) == true;

    public void RemoveNode(AIBTreeNode node)
    {
        if (!ContainsNode(node))
            return;

        if (node == mRootNode)
            mRootNode = new();
        else
            node.mParent?.RemoveChild(node);
    }
}
