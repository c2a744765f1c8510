namespace Vorn;

/// <summary>One file of a store, and what was made of it.</summary>
internal sealed class AssetEntry(
    string name,
    string place,
    AssetKind kind,
    Func<byte[]> open,
    Func<string, Type, EngineObject?> beside
)
{
    List<EngineObject>? made;
    WeakReference<EngineObject>[]? unheld;
    bool loading;

    internal string Name => name;
    internal AssetKind Kind => kind;

    internal EngineObject? Get(Type wanted)
    {
        Load();
        return Pick(wanted);
    }

    internal byte[] ReadBytes() => open();

    internal void GetAll<T>(List<T> into)
        where T : EngineObject
    {
        Load();
        foreach (var o in made ?? [])
            if (o is T found && found.IsAlive())
                into.Add(found);
    }

    /// <summary>
    /// Reads the file on another thread, and makes its assets there too if the kind allows that. The handle gets the
    /// result in a later frame.
    /// </summary>
    internal void GetLater(Type wanted, LoadHandle handle)
    {
        Task.Run(() =>
        {
            List<EngineObject>? result = null;
            byte[]? bytes = null;
            Exception? failure = null;
            try
            {
                bytes = open();
                if (kind.AnyThread)
                    result = Read(bytes);
            }
            catch (Exception e)
            {
                failure = e;
            }
            Engine.Post(() =>
            {
                if (!IsLoaded)
                {
                    if (failure is not null)
                        Fail(failure);
                    else if (result is not null)
                        made = result;
                    else
                        Load(bytes);
                }
                handle.Finish(Pick(wanted));
            });
        });
    }

    bool IsLoaded => made is not null && made.TrueForAll(o => o.IsAlive());

    void Load(byte[]? bytes = null)
    {
        if (IsLoaded || loading)
            return;

        loading = true;
        Assets.TellLoading(place);
        try
        {
            made = Read(bytes ?? open());
        }
        catch (Exception e)
        {
            Fail(e);
        }
        loading = false;
    }

    List<EngineObject> Read(byte[] bytes)
    {
        var result = new List<EngineObject>();
        kind.Read(
            new AssetFile
            {
                Name = name,
                Place = place,
                Bytes = bytes,
                Beside = beside,
            },
            result
        );
        return result;
    }

    void Fail(Exception e)
    {
        made = [];
        Report.Error($"{place}: {e.Message}");
    }

    /// <summary>The object of that type that has the file's name, else the first of that type; null for none.</summary>
    EngineObject? Pick(Type wanted)
    {
        if (loading)
            throw new FormatException($"{name} needs itself to be loaded");

        EngineObject? first = null;
        foreach (var o in made!)
        {
            if (!wanted.IsInstanceOfType(o) || !o.IsAlive())
                continue;
            if (o is not Asset asset || asset.Name == name)
                return o;

            first ??= o;
        }
        return first;
    }

    /// <summary>
    /// Keeps only weak references to the assets, so that unused ones can be collected. <see cref="HoldAgain"/> then
    /// takes them back if all are still in use.
    /// </summary>
    internal void LetGo()
    {
        if (made is null || made.Count == 0)
            return;

        unheld = made.ConvertAll(o => new WeakReference<EngineObject>(o)).ToArray();
        made = null;
    }

    internal void HoldAgain()
    {
        if (unheld is null)
            return;

        var still = new List<EngineObject>();
        foreach (var weak in unheld)
            if (weak.TryGetTarget(out var o))
                still.Add(o);
        // If any asset of the file is gone, the whole file is read again: half of it would look like a missing asset.
        if (still.Count == unheld.Length)
            made = still;
        unheld = null;
    }
}
