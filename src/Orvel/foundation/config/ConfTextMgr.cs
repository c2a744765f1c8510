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
    /// Holds all texts of the bundle, in its order, instead of the former ones. Without a bundle, because it is
    /// damaged, nothing is held.
    /// </summary>
    public void LoadAssetBundle(Bundle? bundle)
    {
        filled = true;
        lstTA.Clear();
        bundle?.LoadAll(lstTA);
    }

    /// <summary>Only drops the texts that are held: new ones come from bundles.</summary>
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
    /// Parses the XML text of that name and no longer holds it. Null if there is no such text, or if it is malformed. A
    /// malformed one is logged, and also shown to the player, after the words in <paramref name="shown"/>, if there are
    /// any.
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

    /// <summary>
    /// Logs a read that comes before the bundle: readers read their texts only once, and would stay empty for the whole
    /// run.
    /// </summary>
    List<TextAsset> Held()
    {
        if (!filled)
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"{sConfigPathInResource} is read before its bundle was given");
        return lstTA;
    }
}
