using Vorn.Lua;

namespace Orvel;

/// <summary>A behaviour tree as it is stored: each node comes after its parent, the root first.</summary>
[NotForScripts]
public sealed class AIBTreeGraphDataAsset : IAssetSearchComp
{
    public string sName = "";
    public readonly List<AIBTTreeNodeSerialized> lstTreeNode = [];

    public void Clear() => lstTreeNode.Clear();

    public List<KeyValuePair<string, IAssetSearchCompContentLine>> GetSearchableLines() => SearchableLines(lstTreeNode);

    /// <summary>Each node, with "#" and its number as the key.</summary>
    internal static List<KeyValuePair<string, IAssetSearchCompContentLine>> SearchableLines(
        List<AIBTTreeNodeSerialized> nodes
    ) => [.. nodes.Select((node, i) => new KeyValuePair<string, IAssetSearchCompContentLine>($"#{i}", node))];

    /// <summary>
    /// Reads <c>{ "nodes": [ … ] }</c>, the inputs of the tree. A node has a "type", named as in
    /// <see cref="eAIBTreeNodeType"/>, and may have "params", "weight", "comment", "pos" and "nodes" of its own. A node
    /// of an unknown type is skipped, with all below it.
    /// </summary>
    /// <exception cref="FormatException">The text holds no tree.</exception>
    public static AIBTreeGraphDataAsset Read(string name, string text)
    {
        if (JsonValue.Parse(text) is not { Kind: JsonKind.Object } root || !root.Has("nodes"))
            throw new FormatException("the text holds no \"nodes\"");

        var asset = new AIBTreeGraphDataAsset { sName = name };
        asset.Append(root, eAIBTreeNodeType.virtual_root, parent: -1);
        return asset;
    }

    void Append(JsonValue node, eAIBTreeNodeType type, int parent)
    {
        int index = lstTreeNode.Count;
        lstTreeNode.Add(
            new()
            {
                eType = type,
                parent_order = parent,
                sParams = Read(index, () => node.Word("params", ""), ""),
                fWeight = Read(index, () => node.Number("weight", 0), 0),
                sComment = Read(index, () => node.Word("comment", ""), ""),
                vLocalPosition = Member(node, "pos")?.Items is [{ } x, { } y]
                    ? new((float)x.Double, (float)y.Double)
                    : default,
            }
        );
        foreach (JsonValue? child in Read(index, () => node.List("nodes", []), []))
        {
            string? typeName = Member(child, "type")?.Text;
            if (Enum.TryParse(typeName, out eAIBTreeNodeType childType) && AIBTreeNode.HasNode(childType))
                Append(child!, childType, index);
            else
                LogMgr.LogError(
                    LogMgr.LOG_AN,
                    $"Behaviour tree {sName}: a child of node {index} has the unknown type \"{typeName}\"",
                    true
                );
        }
    }

    /// <summary>Reads a member of a node. If its value is wrong, logs an error and returns the default.</summary>
    T Read<T>(int index, Func<T> member, T def)
    {
        try
        {
            return member();
        }
        catch (FormatException e)
        {
            LogMgr.LogError(
                LogMgr.LOG_AN,
                $"Behaviour tree {sName}: node {index}: {e.Message}, its default is used",
                true
            );
            return def;
        }
    }

    static JsonValue? Member(JsonValue? node, string name) => node?.Has(name) == true ? node.Member(name) : null;
}
