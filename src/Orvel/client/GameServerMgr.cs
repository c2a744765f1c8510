/*
 * Keeps the list of selectable gates and the chosen one. Gate lists come in as JSON or XML text
 * and are appended to lstGateInfo; then SelGate picks one by id, which sets mCurGate and saves the
 * id in the settings. Load a list before calling SelGate, because it searches only the gates
 * present at that moment. Client.DoConnectGS reads mCurGate for the address and shows an error
 * when it is null.
 */
using System.Xml;

namespace Orvel;

/// <summary>The servers to choose from, and the one that was chosen.</summary>
public sealed class GameServerMgr : Singleton<GameServerMgr>
{
    const int New = 1;
    const int Hot = 2;
    const int Recommended = 4;

    public readonly List<GameGateInfo> lstGateInfo = [];
    /// <summary>
    /// Clearing lstGateInfo does not touch this, so it can refer to a gate that is no longer in the
    /// list until SelGate runs again.
    /// </summary>
    public GameGateInfo? mCurGate;

    public int CurGateID => mCurGate?.id ?? 0;

    /// <summary>The id of the gate that was chosen last, perhaps in an earlier run; 0 for none.</summary>
    public int LastGateID => Settings.Get("gate", 0);
    public string APIHost => mCurGate?.APIHost ?? "";

    /// <summary>Reads a gate list. A gate that cannot be read is skipped.</summary>
    public void ParseGateConfJson(string jstr, bool bClearOld)
    {
        // Clearing comes before parsing, so with bClearOld a text that cannot be parsed leaves the
        // list empty.
        if (bClearOld)
            lstGateInfo.Clear();
        JsonValue? list = null;
        try
        {
            var root = JsonValue.Parse(jstr);
            if (root is { Kind: JsonKind.Object } && root.Has("candidates"))
                list = root.Member("candidates");
        }
        catch (FormatException e)
        {
            LogMgr.LogException(e);
        }
        // Reached with null after a parse error, and also when the root is no object or has no
        // "candidates".
        if (list == null)
        {
            LogMgr.Log(LogMgr.LOG_DEVELOPER, "jstr is err");
            return;
        }

        // The try is inside the loop, so a bad entry costs only itself and the gates after it are
        // still read.
        foreach (var node in list.Items)
            try
            {
                if (ParseOneGateConfJson(node) is { } gate)
                    AddOrUpdateGate(gate);
            }
            catch (FormatException e)
            {
                LogMgr.LogException(e);
            }
        LogMgr.Log(LogMgr.LOG_FUNCTION, $"读取分区{lstGateInfo.Count}");
    }

    /// <summary>
    /// Null for a null entry. Throws a <see cref="FormatException"/> if the entry is no object, or if one of its
    /// numbers or texts has the wrong type.
    /// </summary>
    public GameGateInfo? ParseOneGateConfJson(JsonValue? gnode)
    {
        if (gnode == null)
            return null;
        if (gnode.Kind != JsonKind.Object)
            throw new FormatException("gate: an entry is no object");

        var gate = new GameGateInfo
        {
            id = Number("id"),
            group = Number("group"),
            name = Text("name"),
            ip = Text("ip"),
            port = Number("port"),
            ver = Text("ver"),
            status = Number("status"),
            tag = Number("tag"),
            APIHost = Text("api_host"),
            FeedBackHost = Text("feedback_api"),
            confbranch = Text("branch"),
            knowsRepeats = Member("knows_repeats")?.Bool ?? false,
        };
        if (Member("patch") is { } versions)
            ReadVersions(gate, versions);
        return gate;

        // An absent member becomes null here, which Number turns into 0 and Text into "". Only a
        // member that is present with the wrong kind throws.
        JsonValue? Member(string name) => gnode.Has(name) ? gnode.Member(name) : null;
        int Number(string name) =>
            Member(name) is not { } value ? 0
            : value.Kind == JsonKind.Int ? value.Int
            : throw new FormatException($"gate: \"{name}\" is no whole number");
        string Text(string name) =>
            Member(name) is not { } value ? ""
            : value.Kind == JsonKind.Text ? value.Text
            : throw new FormatException($"gate: \"{name}\" is no text");
    }

    static void ReadVersions(GameGateInfo gate, JsonValue versions)
    {
        // Keeps the entries that are texts and drops the others, nulls included. For ["1.0", 2]
        // the gate gets "1.0", and since 1 is less than 2 the error below is logged too.
        var texts = versions.Items.Where(version => version?.Kind == JsonKind.Text);
        if (versions.Kind == JsonKind.Array)
            gate.lstSupportVers.AddRange(texts.Select(version => version!.Text));
        if (versions.Kind != JsonKind.Array || gate.lstSupportVers.Count < versions.Items.Count)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"gate {gate.id}: \"patch\" is no array of texts");
    }

    /// <summary>Only adds. If several gates share an id, <see cref="SelGate"/> finds the first.</summary>
    public void AddOrUpdateGate(GameGateInfo ginfo) => lstGateInfo.Add(ginfo);

    /// <summary>Adds the gates of a list in the older XML form.</summary>
    public void ParseGateConf(string str)
    {
        var doc = Xml.Parse(str, out string? error);
        // An error is only logged; the loop still runs over the document that Parse returned.
        if (error != null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "gate list: " + error, false);
        foreach (XmlElement gate in doc.GetElementsByTagName("GameGate"))
            lstGateInfo.Add(
                new GameGateInfo
                {
                    id = XmlUtils.XmlGetAttr_Int(gate, "id"),
                    name = gate.GetAttribute("name"),
                    ip = gate.GetAttribute("ip"),
                    port = XmlUtils.XmlGetAttr_Int(gate, "port"),
                }
            );
        LogMgr.Log(LogMgr.LOG_FUNCTION, $"读取分区{lstGateInfo.Count}");
    }

    /// <summary>
    /// The id is saved before the search. If no gate has it, LastGateID still returns nid while
    /// mCurGate is null and CurGateID is 0.
    /// </summary>
    public void SelGate(int nid)
    {
        Settings.Set("gate", nid);
        mCurGate = lstGateInfo.Find(gate => gate.id == nid);
        LogMgr.Log(LogMgr.LOG_FUNCTION, (mCurGate != null ? "SelGate:" : "Cant SelGate:") + nid);
    }

    /// <summary>
    /// Recommended counts as new and as hot: status 4 passes all three tests, status 2 only
    /// IsHotServer, status 1 only this one.
    /// </summary>
    public bool IsNewServer(int st) => (st & (New | Recommended)) != 0;

    public bool IsHotServer(int st) => (st & (Hot | Recommended)) != 0;

    public bool IsRecommandServer(int st) => (st & Recommended) != 0;
}
