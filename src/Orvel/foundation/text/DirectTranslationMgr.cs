namespace Orvel;

/// <summary>The translations: texts to show in place of the original ones.</summary>
public static class DirectTranslationMgr
{
    /// <summary>Replaced as a whole and never changed, so that any thread may look a text up.</summary>
    static TranslationTable mapTexts = new([]);

    static DirectTranslationMgr() => StaticState.Register(() => mapTexts = new([]));

    /// <summary>
    /// Replaces all rows; null changes nothing. If several rows have the same source, the first one is used.
    /// </summary>
    public static void LoadFile(TextAsset? asset)
    {
        if (asset == null)
            return;

        var rows = new Dictionary<string, string>();
        foreach (var line in LocalTable.NewTableFromAsset(asset).lstLines)
            if (!rows.TryAdd(line.At(0), line.At(1)))
                LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, $"[Texts] id dup:{line.At(0)}");
        mapTexts = new(rows);
    }

    /// <inheritdoc cref="TranslationTable.Translate(string)"/>
    public static string Find(string? text) => string.IsNullOrEmpty(text) ? "" : mapTexts.Translate(text);
}
