using Vorn.Lua;

namespace Orvel;

/// <summary>A behaviour tree that lies in a scene. No AI runs it: trees are loaded by their names.</summary>
[NotForScripts]
public sealed class AIBTreeGraphData : Component, IAssetSearchComp
{
    public string sName = "";
    public readonly List<AIBTTreeNodeSerialized> lstTreeNode = [];

    public void Clear() => lstTreeNode.Clear();

    public List<KeyValuePair<string, IAssetSearchCompContentLine>> GetSearchableLines() =>
        AIBTreeGraphDataAsset.SearchableLines(lstTreeNode);
}
