namespace Vorn;

/// <summary>Assets by name, in stored order; those of different kinds may share a name.</summary>
internal sealed class AssetStore
{
    static readonly List<WeakReference<AssetStore>> stores = [];

    readonly List<AssetEntry> entries = [];
    readonly Dictionary<string, List<AssetEntry>> byName;

    internal AssetStore(StringComparer names)
    {
        byName = new(names);
        stores.RemoveAll(s => !s.TryGetTarget(out _));
        stores.Add(new(this));
    }

    internal void Add(string key, AssetEntry entry)
    {
        entries.Add(entry);
        if (!byName.TryGetValue(key, out var same))
        {
            same = new(1);
            byName[key] = same;
        }
        same.Add(entry);
    }

    internal AssetEntry? Find(string key, Type kind)
    {
        if (!byName.TryGetValue(key, out var same))
            return null;

        foreach (var entry in same)
            if (entry.Kind.Fits(kind))
                return entry;
        return null;
    }

    /// <summary>
    /// Loads the asset of this name and kind. If the kind is a component class, returns that component of the template
    /// with this name.
    /// </summary>
    internal EngineObject? Load(string key, Type kind)
    {
        if (typeof(Component).IsAssignableFrom(kind))
            return ((Node?)Find(key, typeof(Node))?.Get(typeof(Node)))?.Get(kind);

        return Find(key, kind)?.Get(kind);
    }

    internal LoadHandle LoadLater(string key, Type kind)
    {
        var handle = new LoadHandle();
        if (Engine.Current is null)
            handle.Finish(Load(key, kind));
        else if (Find(key, kind) is { } entry)
            entry.GetLater(kind, handle);
        else
            Engine.Post(() => handle.Finish(Load(key, kind)));
        return handle;
    }

    internal void LoadAll<T>(List<T> into)
        where T : EngineObject
    {
        foreach (var entry in entries)
            if (entry.Kind.Fits(typeof(T)))
                entry.GetAll(into);
    }

    /// <summary>Makes all stores forget the assets that nothing else refers to.</summary>
    internal static void DropUnused()
    {
        ForAll(e => e.LetGo());
        GC.Collect();
        ForAll(e => e.HoldAgain());
    }

    static void ForAll(Action<AssetEntry> act)
    {
        foreach (var weak in stores)
            if (weak.TryGetTarget(out var store))
                store.entries.ForEach(act);
    }
}
