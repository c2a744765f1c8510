using Vorn.Lua;

namespace Orvel;

/// <summary>The stored behaviour trees, by their names.</summary>
public sealed class AIBTreeGraphDataMgr : Singleton<AIBTreeGraphDataMgr>
{
    const string File = "aibt.bytes";

    readonly Dictionary<string, AIBTreeGraphDataAsset> mapData = [];
    Bundle? ab;

    /// <summary>Null if the tree is missing or broken; it is then looked for again the next time.</summary>
    [NotForScripts]
    public AIBTreeGraphDataAsset? GetGraphData(string name)
    {
        if (mapData.TryGetValue(name, out var known))
            return known;
        if (_LoadGraphData(name) is not { } loaded)
            return null;

        mapData[name] = loaded;
        return loaded;
    }

    AIBTreeGraphDataAsset? _LoadGraphData(string name)
    {
        if (_LoadAB()?.Load<TextAsset>(name) is not { } asset)
            return null;

        try
        {
            return AIBTreeGraphDataAsset.Read(name, asset.Text);
        }
        catch (FormatException e)
        {
            LogMgr.LogError(LogMgr.LOG_AN, $"{File}: {name}: {e.Message}", true);
            return null;
        }
    }

    Bundle? _LoadAB()
    {
        if (!ab.IsAlive())
            ab = BundleUtils.BundleFromFile(File, false);
        return ab;
    }

    public void Release() => mapData.Clear();
}
