namespace Orvel;

/// <summary>The rows of "AIParam" by their ids, which are names of AIs.</summary>
public sealed class AIParamMgr
{
    /// <summary>Shorter rows are skipped.</summary>
    public const int FewestCells = 42;

    const string File = "AIParam";

    static AIParamMgr? _inst;
    Dictionary<string, AIParam> mapAIParam = [];

    static AIParamMgr() => StaticState.Register(() => _inst = null);

    AIParamMgr() => _LoadFile();

    public static AIParamMgr Instance => _inst ??= new();

    public AIParam? Find(string id) => mapAIParam.GetValueOrDefault(id);

    /// <summary>
    /// Reads the table again, provided that its text has been loaded again. Running brains keep their old rows.
    /// </summary>
    public void ForceReload()
    {
        if (!_LoadFile())
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"{File} was not read again: its text is no longer held");
    }

    /// <summary>
    /// Reads the table. Its text is unloaded after that, so a second call may find none: it then returns false, and the
    /// rows stay.
    /// </summary>
    public bool _LoadFile()
    {
        if (ConfigMgr.Instance.GetConfigText(File) is not { } asset)
            return false;

        ConfigMgr.Instance.UnloadConfigText(asset);
        var rows = new Dictionary<string, AIParam>();
        var table = LocalTable.NewTableFromAsset(asset);
        table.headerline = table.GetLine(0)?.ToString(); // the first line only groups the columns
        foreach (var row in table.lstLines.Skip(1))
            if (row.Count >= FewestCells && row.GetContent(0) != "")
                rows.TryAdd(row.GetContent(0), AIParam.Read(row));
        mapAIParam = rows;
        return true;
    }
}
