using Vorn.Lua;

namespace Orvel;

/// <summary>A behaviour tree that lies in a scene, for the editor; the game loads trees by their names.</summary>
[NotForScripts]
public sealed class AIBTreeGraphData : Component, IAssetSearchComp
{
    public string sName = "";
    public readonly List<AIBTTreeNodeSerialized> lstTreeNode = [];

    public void Clear() => lstTreeNode.Clear();

    public List<KeyValuePair<string, IAssetSearchCompContentLine>> GetSearchableLines() =>
        AIBTreeGraphDataAsset.SearchableLines(lstTreeNode);
}
