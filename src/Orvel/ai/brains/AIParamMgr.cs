namespace Orvel;

/// <summary>The rows of "AIParam" by their ids, which are names of AIs.</summary>
public sealed class AIParamMgr
{
    /// <summary>A shorter row is passed over.</summary>
    public const int FewestCells = 42;

    const string File = "AIParam";

    static AIParamMgr? _inst;
    Dictionary<string, AIParam> mapAIParam = [];

    static AIParamMgr() => StaticState.Register(() => _inst = null);

    AIParamMgr() => _LoadFile();

    public static AIParamMgr Instance => _inst ??= new();

    public AIParam? Find(string id) => mapAIParam.GetValueOrDefault(id);

    /// <summary>Brains at work keep their rows.</summary>
    public void ForceReload()
    {
        if (!_LoadFile())
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"{File} was not read again: its text is no longer held");
    }

    /// <summary>False without the text, which can be read only once; what was known stays.</summary>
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
