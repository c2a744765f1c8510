namespace Orvel;

/// <summary>Finds and masks the words that the server does not want to see in chat.</summary>
public sealed class WordFilterMgr : Singleton<WordFilterMgr>
{
    /// <summary>Null until the server's table has come.</summary>
    public Config.WordFilter? mConf;

    public bool IsFilted(string text)
    {
        for (int i = 0; i < mConf?.Item.Count; i++)
            if (mConf.Item[i].Word is { Length: > 0 } word && text.Contains(word, StringComparison.Ordinal))
                return true;
        return false;
    }

    /// <summary>Replaces each listed word by a single "*", in the order of the table.</summary>
    public string Filt(string? text)
    {
        text ??= "";
        for (int i = 0; i < mConf?.Item.Count; i++)
            if (mConf.Item[i].Word is { Length: > 0 } word)
                text = text.Replace(word, "*", StringComparison.Ordinal);
        return text;
    }
}
