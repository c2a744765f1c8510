namespace Orvel;

/// <summary>What to tell the player for a result code of the server.</summary>
public sealed class ResCodeConf : Singleton<ResCodeConf>
{
    readonly Dictionary<int, string> mapCodeTxt = [];

    /// <summary>Replaces all texts by those of the table.</summary>
    public void ImportText(string sFileName)
    {
        mapCodeTxt.Clear();
        foreach (var line in LocalTable.NewTableFromConfigFile(sFileName, false).lstLines)
            if (line.GetContentInt(1, 0) is not 0 and var code)
                mapCodeTxt[code] = line.At(2);
    }

    public string GetMsg(int code) => mapCodeTxt.GetValueOrDefault(code, "");
}
