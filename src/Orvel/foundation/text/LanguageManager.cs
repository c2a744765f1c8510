using System.Globalization;

namespace Orvel;

/// <summary>The numbered texts that players see.</summary>
public static class LanguageManager
{
    static readonly Dictionary<int, string> codesTxtDic = [];

    static LanguageManager() => StaticState.Register(codesTxtDic.Clear);

    /// <summary>
    /// Replaces all texts by those of lines "code, tab, text". A line without a text is skipped, and one with a code
    /// but no tab is logged as well.
    /// </summary>
    public static void ImportGameLangTxt(TextAsset? asset)
    {
        codesTxtDic.Clear();
        if (asset == null)
        {
            Report.Error("Language file not find: ");
            return;
        }
        var reader = new StringReader(asset.Text);
        for (int line = 1; reader.ReadLine() is { } s; line++)
        {
            string[] cells = s.Split('\t');
            if (!int.TryParse(cells[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out int code) || code == 0)
                continue;

            if (cells.Length == 1)
                Report.Error($"{asset.Name}, line {line}: no tab after code {code}");
            else if (cells[1] != "")
                codesTxtDic[code] = cells[1].Replace("\\n", "\n");
        }
    }

    public static string GetCodeText(int code) =>
        codesTxtDic.TryGetValue(code, out string? text) ? text : $"Undefined #{code}";
}
