using System.Text.RegularExpressions;
using System.Xml;

namespace Orvel;

/// <summary>The configuration texts of one folder, held until their readers have taken them.</summary>
public abstract class ConfTextMgr(string folder)
{
    readonly List<TextAsset> lstTA = [];
    bool filled;

    public string sConfigPathInResource { get; } = folder;

    /// <summary>
    /// Replaces what is held by all texts of the bundle, in its order. Without one, because it is damaged, nothing is
    /// held.
    /// </summary>
    public void LoadAssetBundle(Bundle? bundle)
    {
        filled = true;
        lstTA.Clear();
        bundle?.LoadAll(lstTA);
    }

    /// <summary>Only empties the folder: texts come from bundles.</summary>
    public void LoadAssetListFromResources(string folder) => lstTA.Clear();

    public TextAsset? GetConfigText(string name) => Held().Find(t => t.Name == name);

    /// <summary>The texts called "category" or "category@anything".</summary>
    public List<TextAsset> GetConfigCategory(string category) =>
        Held()
            .FindAll(t =>
                t.Name.StartsWith(category, StringComparison.Ordinal)
                && (t.Name.Length == category.Length || t.Name[category.Length] == '@')
            );

    public List<TextAsset> GetAllConfig() => lstTA;

    public void UnloadConfigText(TextAsset asset) => lstTA.Remove(asset);

    /// <summary>
    /// Takes a document out. None when it is not there, and when it is broken: the log says so, and the screen, too, if
    /// it has words for it.
    /// </summary>
    public XmlDocument? TakeXml(string name, string shown = "")
    {
        if (GetConfigText(name) is not { } text)
            return null;

        UnloadConfigText(text);
        var doc = Xml.Parse(text.Text, out string? error, text.Name);
        if (error == null)
            return doc;

        LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{name}: {error}");
        if (shown != "")
            HUDInfo.ShowErrorMsg(shown + error);
        return null;
    }

    /// <summary>Takes out every text whose name has a match of the regular expression anywhere.</summary>
    public void UnloadConfigTextByNameMatch(string pattern) =>
        lstTA.RemoveAll(t => Regex.IsMatch(t.Name, pattern, RegexOptions.CultureInvariant));

    /// <summary>Holders read their texts once: who comes before the bundle stays empty for the whole run.</summary>
    List<TextAsset> Held()
    {
        if (!filled)
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"{sConfigPathInResource} is read before its bundle was given");
        return lstTA;
    }
}
