using System.Text.RegularExpressions;
using System.Xml;

namespace Orvel;

/// <summary>The configuration texts of one folder. Many readers remove the text that they have read.</summary>
public abstract class ConfTextMgr(string folder)
{
    readonly List<TextAsset> lstTA = [];
    bool filled;

    public string sConfigPathInResource { get; } = folder;

    /// <summary>
    /// Replaces all texts by those of the bundle, in its order. Null stands for a damaged bundle: no texts are left.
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
    /// Removes the text of that name, and parses it as XML. Null if there is none, or if it is malformed. The error in
    /// a malformed text is logged. Unless <paramref name="shown"/> is empty, the player sees those words and the error.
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

    /// <summary>Removes all texts whose names contain a match of the regular expression.</summary>
    public void UnloadConfigTextByNameMatch(string pattern) =>
        lstTA.RemoveAll(t => Regex.IsMatch(t.Name, pattern, RegexOptions.CultureInvariant));

    /// <summary>
    /// The texts. Logs an error if no bundle has been given yet: many readers read only once, and would stay empty for
    /// the whole run.
    /// </summary>
    List<TextAsset> Held()
    {
        if (!filled)
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"{sConfigPathInResource} is read before its bundle was given");
        return lstTA;
    }
}
