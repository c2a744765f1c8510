namespace Orvel;

/// <summary>Texts to show in place of texts as the configuration has them.</summary>
public static class DirectTranslationMgr
{
    static readonly Dictionary<string, string> mapTexts = [];

    static DirectTranslationMgr() => StaticState.Register(mapTexts.Clear);

    public static void LoadFile(TextAsset? asset)
    {
        if (asset == null)
            return;

        mapTexts.Clear();
        foreach (var line in LocalTable.NewTableFromString(asset.Text, false).lstLines)
            if (!mapTexts.TryAdd(line.At(0), line.At(1)))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"[Texts] id dup:{line.At(0)}");
    }

    /// <summary>A text without a translation stays as it is.</summary>
    public static string Find(string? text) => string.IsNullOrEmpty(text) ? "" : mapTexts.GetValueOrDefault(text, text);
}
