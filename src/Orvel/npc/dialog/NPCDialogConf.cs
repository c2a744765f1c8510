/*
 * Loads the dialog tables into dictionaries when Instance is first read, and serves them by id or
 * by a pair of numbers packed into one long. Each loader clears its own map and fills it from its
 * own table. Rows that make up a group must stand together, because a change of id closes the
 * group before it. Where a key comes twice, the first entry stays and an error is logged. The
 * getters return null for an unknown key, so callers must check.
 */
using static Orvel.LogMgr;

namespace Orvel;

/// <summary>
/// The tables of all dialogs. The client plays the story dialogs, with their choices, and the lines that characters say
/// in battles; the other tables are for scripts.
/// </summary>
public sealed partial class NPCDialogConf
{
    static NPCDialogConf? s_Instance;

    /// <summary>
    /// The registered action only drops the reference; the next read of Instance then runs the
    /// constructor, and with it Reload, again.
    /// </summary>
    static NPCDialogConf() => StaticState.Register(() => s_Instance = null);

    /// <summary>
    /// The field is set only after the constructor has returned, so nothing that Reload calls may
    /// read Instance: it would still find null and start another load.
    /// </summary>
    public static NPCDialogConf Instance => s_Instance ??= new();

    public readonly Dictionary<int, DialogIndex> mapDlgIndex = [];
    public readonly Dictionary<int, NPCDialogSimpleNodeList> mapDlgs = [];
    public readonly Dictionary<int, NPCBattleDlgGroup> mapBattleDlgs = [];
    public readonly Dictionary<int, NPCDialogChainScriptGroup> mapDCS = [];

    /// <summary>Keyed by class and occasion, joined by <see cref="GameUtils.Make2IntLong"/>.</summary>
    public readonly Dictionary<long, NPCInteractAudio> mapInteractAudio = [];

    /// <summary>
    /// Keyed by <see cref="DialogTriggerConf.cond"/> and <see cref="DialogTriggerConf.cond_idx"/>, joined by
    /// <see cref="GameUtils.Make2IntLong"/>.
    /// </summary>
    public readonly Dictionary<long, DialogTriggerConf> mapDlgTriggerConf = [];

    NPCDialogConf() => Reload();

    /// <summary>
    /// Null for an id without a row. The choice list leaves such an id out with a warning, and a
    /// run whose chosen dialog has no row here goes on with its next line.
    /// </summary>
    public DialogIndex? GetDlgIndex(int id) => mapDlgIndex.GetValueOrDefault(id);

    public NPCDialogSimpleNodeList? GetDlgByID(int id) => mapDlgs.GetValueOrDefault(id);

    public NPCBattleDlgGroup? GetBattleDlgByID(int id) => mapBattleDlgs.GetValueOrDefault(id);

    /// <summary>
    /// A group is created only together with its first line, so a group found here is never empty.
    /// </summary>
    public NPCDialogChainScriptGroup? GetDCSGroupByID(int id) => mapDCS.GetValueOrDefault(id);

    /// <summary>
    /// The order of the two numbers is part of the key: class first, then occasion, as in
    /// _LoadInteractAudio.
    /// </summary>
    public NPCInteractAudio? GetInteractAudio(int cls, int cond) =>
        mapInteractAudio.GetValueOrDefault(GameUtils.Make2IntLong(cls, cond));

    public DialogTriggerConf? GetDlgTriggerConf(int cond, int cond_idx) =>
        mapDlgTriggerConf.GetValueOrDefault(GameUtils.Make2IntLong(cond, cond_idx));

    /// <summary>
    /// Reads all tables; the constructor does this. Do not call it again: the texts of the story dialogs are released
    /// after the first time, and a second call would leave none.
    /// </summary>
    public void Reload()
    {
        // No loader reads a map that another one fills, so their order is free.
        _LoadDialogIndex();
        _LoadSimpleDialogs();
        _LoadBattleDialogs();
        _LoadChainScripts();
        _LoadInteractAudio();
        _LoadTriggers();
    }

    static List<LocalTable.Line> Lines(string table) => LocalTable.NewTableFromConfigFile(table, false).lstLines;

    void _LoadDialogIndex()
    {
        mapDlgIndex.Clear();
        foreach (var line in Lines("DialogIndex"))
        {
            var row = new DialogIndex
            {
                id = line.GetContentInt(0, 0),
                name = line.GetContent(1),
                role = line.GetContent(2),
                brief = line.GetContent(3),
                open_cond = line.GetContent(4),
                open_cond_param = line.GetContent(5),
                return_op = line.GetContent(6),
                finish_event = line.GetContent(7),
                finish_event_param = line.GetContent(8),
                sExtParam = line.GetContent(9),
            };
            // TryAdd keeps the row that came first: of two rows with id 7, the second is logged
            // and dropped.
            if (!mapDlgIndex.TryAdd(row.id, row))
                LogError(LOG_FUNCTION, $"dup entry @ DialogIndex:{row.id}");
        }
    }

    /// <summary>
    /// Collects rows while their id stays the same, and stores them as one dialog when it changes.
    /// With ids 5, 5, 8, the row with 8 stores two nodes under 5, and the call after the loop
    /// stores one under 8.
    /// </summary>
    void _LoadSimpleDialogs()
    {
        mapDlgs.Clear();
        int id = 0;
        var open = new List<NPCDialogSimpleNode>();
        foreach (var line in Lines("Dialog"))
        {
            int next = line.GetContentInt(0, 0);
            // Close stores under the captured id, so it must run before id takes the new value. At
            // the first row nothing has been collected, and Close stores nothing.
            if (next != id)
                Close("err");
            id = next;
            open.Add(
                new()
                {
                    tex_stand = line.GetContent(1),
                    name = line.GetContent(2),
                    text = line.GetContent(3),
                    pic = line.GetContent(4),
                    audio = line.GetContent(5),
                    dur = line.GetContentFloat(6, 0),
                    script = line.GetContent(7),
                }
            );
        }
        // No row follows the last dialog to close it, so it is stored here.
        Close("error ");

        void Close(string error)
        {
            // The nodes are copied into an array, as the list is cleared and used again for the
            // next dialog. If the id is taken, they are dropped: with ids 5, 8, 5, the last row is
            // lost.
            if (open.Count > 0 && !mapDlgs.TryAdd(id, new() { id = id, arDlg = [.. open] }))
                LogError(LOG_DEBUG, $"Dialog.txt {error}:id={id}");
            open.Clear();
        }
    }

    void _LoadBattleDialogs()
    {
        mapBattleDlgs.Clear();
        NPCBattleDlgGroup? group = null;
        foreach (var line in Lines("DialogBattle"))
        {
            int idx = line.GetContentInt(0, 0);
            // Only the previous row's group is compared, so rows of one group must be adjacent.
            if (group == null || group.idx != idx)
            {
                group = new() { idx = idx };
                // The group enters the map while still empty; the map holds the same object, so
                // lines added below appear there. If the id is taken, the new group still collects
                // its lines, but no lookup reaches it.
                if (!mapBattleDlgs.TryAdd(idx, group))
                    LogError(LOG_DEBUG, $"DialogBattle.txt error:id={idx}");
            }
            group.lstNode.Add(
                new()
                {
                    idx = idx,
                    npcidx = line.GetContentInt(2, 0),
                    bgtype = line.GetContentInt(3, 0),
                    prob = line.GetContentFloat(4, 0),
                    text = line.GetContent(5),
                    texttime = line.GetContentFloat(6, 0),
                    audio = line.GetContent(7),
                    audiov = line.GetContentFloat(8, 0),
                    audiop = line.GetContentFloat(9, 0),
                    audioch = line.GetContentInt(10, 0),
                }
            );
        }
    }

    void _LoadChainScripts()
    {
        mapDCS.Clear();
        // The texts must be fetched before the next call unloads them by name; the list is then
        // parsed from this local variable.
        var texts = ConfTableMgr.Instance.GetConfigCategory("DialogChainScript");
        ConfTableMgr.Instance.UnloadConfigTextByNameMatch("DialogChainScript*");
        // All texts fill the same map, but each call starts without a group. A dialog therefore
        // cannot continue from one text into the next: its second part would be rejected as a
        // duplicate.
        foreach (var text in texts)
            _LoadChainScript(LocalTable.NewTableFromAsset(text));
    }

    /// <summary>
    /// The lines of a dialog must stand together in the table: lines that come after those of another dialog are lost.
    /// </summary>
    void _LoadChainScript(LocalTable table)
    {
        NPCDialogChainScriptGroup? group = null;
        foreach (var line in table.lstLines)
        {
            // The fallback id is 1 here, while the other loaders use 0.
            int idx = line.GetContentInt(0, 1);
            if (group == null || group.idx != idx)
            {
                group = new() { idx = idx };
                // With ids 3, 3, 4, 3, the last row opens a second group 3 that is not added, so
                // dialog 3 keeps two lines.
                if (!mapDCS.TryAdd(idx, group))
                    LogError(LOG_DEBUG, $"DialogChainScript.txt:id not consistent:={idx}");
            }
            group.lstNode.Add(
                new()
                {
                    op = line.GetContent(1),
                    tm = line.GetContentFloat(2, 0),
                    sParam = line.GetContent(3),
                    text = line.GetContent(4),
                    textspeed = line.GetContentFloat(5, 0),
                    audio = line.GetContent(6),
                    scriptcall = line.GetContent(7),
                    scriptcallparams = line.GetContent(8),
                    extparams = line.GetContent(9),
                }
            );
        }
    }

    void _LoadInteractAudio()
    {
        mapInteractAudio.Clear();
        foreach (var line in Lines("DialogInteractAudio"))
        {
            // Split returns at least one element, so an empty cell gives an array with one empty
            // string, not an empty array; "a;b" gives two.
            var row = new NPCInteractAudio
            {
                cls = line.GetContentInt(0, 0),
                cond = line.GetContentInt(1, 0),
                arAudio = line.GetContent(2).Split(';'),
                tag = line.GetContent(3),
                interrupt = line.GetContentInt(4, 0),
            };
            if (!mapInteractAudio.TryAdd(GameUtils.Make2IntLong(row.cls, row.cond), row))
                LogError(LOG_FUNCTION, $"dup entry @ DialogInteractAudio:{row.cls}-{row.cond}");
        }
    }

    void _LoadTriggers()
    {
        mapDlgTriggerConf.Clear();
        foreach (var line in Lines("DialogTrigger"))
        {
            // An empty fourth cell leaves fps null instead of an empty set, so readers must check
            // for null.
            var row = new DialogTriggerConf
            {
                dlgidx = line.GetContentInt(0, 0),
                cond = line.GetContentInt(1, 0),
                cond_idx = line.GetContentInt(2, 0),
                fps = line.GetContent(3) is { Length: > 0 } options ? new(options) : null,
            };
            // The dialog is not part of the key: a second row with the same cond and cond_idx is
            // rejected even if its dlgidx differs.
            if (!mapDlgTriggerConf.TryAdd(GameUtils.Make2IntLong(row.cond, row.cond_idx), row))
                LogError(LOG_FUNCTION, $"dup entry @ DialogTriggerConf:{row.cond}-{row.cond_idx}");
        }
    }
}
