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

    /// <summary>Each node under "#" and its number.</summary>
    internal static List<KeyValuePair<string, IAssetSearchCompContentLine>> SearchableLines(
        List<AIBTTreeNodeSerialized> nodes
    ) => [.. nodes.Select((node, i) => new KeyValuePair<string, IAssetSearchCompContentLine>($"#{i}", node))];

    /// <summary>Throws a FormatException when the text holds no tree.</summary>
    public static AIBTreeGraphDataAsset Read(string text)
    {
        if (JsonValue.Parse(text) is not { Kind: JsonKind.Object } tree || !tree.Has("nodes"))
            throw new FormatException("the text holds no \"nodes\"");

        var asset = new AIBTreeGraphDataAsset();
        foreach (var node in tree.Member("nodes")!.Items)
        {
            if (node is not { Kind: JsonKind.Object })
                throw new FormatException($"node {asset.lstTreeNode.Count} is no object");

            JsonValue? Of(string name) => node.Has(name) ? node.Member(name) : null;
            var place = Of("pos")?.Items;
            asset.lstTreeNode.Add(
                new()
                {
                    eType = (eAIBTreeNodeType)(Of("type")?.Int ?? 0),
                    sParams = Of("params")?.Text ?? "",
                    parent_order = Of("parent")?.Int ?? -1,
                    fWeight = (float)(Of("weight")?.Double ?? 0),
                    sComment = Of("comment")?.Text ?? "",
                    vLocalPosition = place is [{ } x, { } y] ? new((float)x.Double, (float)y.Double) : default,
                }
            );
        }
        return asset;
    }
}
