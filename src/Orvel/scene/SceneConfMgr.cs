/*
 * Joins two sources of scene data: client tables, which the constructor parses into lists, and
 * server tables, which are assigned later. A stage row from the server leads through its Cate to
 * the category's rows on both sides. The chapters parsed here give the range of stage ids that
 * CachePVEChapterDetail then looks up in the server's table, so both must be in place before it
 * runs.
 */
namespace Orvel;

/// <summary>Scenes, their categories, and the chapters of the story.</summary>
public sealed partial class SceneConfMgr : Singleton<SceneConfMgr>
{
    /// <summary>The first id of the challenge stages; the client itself does not read it.</summary>
    public static int sChanllengeIdMin = 2000;

    /// <summary>The last id of the challenge stages.</summary>
    public static int sChanllengeIdMax = 2999;

    public readonly List<SceneChapterBase> mSceneChpt = [];
    public readonly List<SceneCateAttrClient> lstSceneCateClient = [];
    public readonly List<SceneAttrClient> lstSceneAttrClient = [];

    /// <summary>The stages and the lobby, from the server; null until they have come.</summary>
    public Config.SceneBase? mSceneBaseConf;

    /// <summary>The categories, from the server; null until they have come.</summary>
    public Config.SceneAttr? mSceneAttrConf;

    /// <summary>
    /// Tests the server tables alone. A client table that failed to load leaves its list empty and
    /// does not make this false.
    /// </summary>
    public bool data_complete => mSceneBaseConf != null && mSceneAttrConf != null;

    /// <summary>
    /// Reads the texts during construction, so ConfTableMgr must be able to supply them by then. A
    /// table that is missing stays empty until its parse method is called again.
    /// </summary>
    public SceneConfMgr()
    {
        ParseSceneCateClient("SceneCateClient");
        ParseSceneChapClient("SceneChapter");
        ParseSceneAttrClient("SceneAttrClient");
    }

    /// <summary>
    /// Clears the list first, so parsing again replaces the rows. Fields are tied to column
    /// numbers, so moving a column in the table means changing the numbers here; column 1 is not
    /// read.
    /// </summary>
    public void ParseSceneCateClient(string sFile)
    {
        lstSceneCateClient.Clear();
        foreach (var line in Read(sFile))
            lstSceneCateClient.Add(
                new()
                {
                    cate = line.GetContentInt(0, 0),
                    enginescene = line.GetContent(2),
                    res_win = line.GetContent(3),
                    res_fail = line.GetContent(4),
                    relive = line.GetContentInt(5, 0),
                    misk_assign = line.GetContentInt(6, 0),
                    misk_count = line.GetContentInt(7, 0),
                    allow_multi = line.GetContentInt(8, 0),
                    summon_role_type = line.GetContentInt(9, 0),
                }
            );
    }

    /// <summary>
    /// Keeps the table's order, and other code relies on it: MaxChapterSerial takes the serial of
    /// the last row, and GetMaxOpenChapterIdx the last open chapter. The range from startscene to
    /// endscene includes both ends. Parsing again does not refresh lstChapterDetail, which goes on
    /// holding the old chapter objects until CachePVEChapterDetail runs.
    /// </summary>
    public void ParseSceneChapClient(string sFile)
    {
        mSceneChpt.Clear();
        foreach (var line in Read(sFile))
            mSceneChpt.Add(
                new()
                {
                    idx = line.GetContentInt(0, 0),
                    name = line.GetContent(1),
                    res = line.GetContent(2),
                    cate = line.GetContentSum(3, typeof(ClientDef.SceneType)),
                    serial = line.GetContentInt(4, 0),
                    startscene = line.GetContentInt(5, 0),
                    startreflvl = line.GetContentInt(6, 0),
                    endscene = line.GetContentInt(7, 0),
                    endreflvl = line.GetContentInt(8, 0),
                    combatrecommandrate = line.GetContentFloat(9, 0),
                    combatwarnrate = line.GetContentFloat(10, 0),
                    icon = line.GetContent(11),
                    desc = line.GetContent(12),
                    reqchapter = line.GetContentInt(13, 0),
                    ext_param = line.GetContent(14),
                }
            );
    }

    /// <summary>
    /// Rows are found later by their idx with Find, so if two rows share an idx the earlier one
    /// wins.
    /// </summary>
    public void ParseSceneAttrClient(string sFile)
    {
        lstSceneAttrClient.Clear();
        foreach (var line in Read(sFile))
            lstSceneAttrClient.Add(
                new()
                {
                    idx = line.GetContentInt(0, 0),
                    npc_str_atk = line.GetContentFloat(1, 1),
                    npc_str_def = line.GetContentFloat(2, 1),
                    npc_str_hp = line.GetContentFloat(3, 1),
                }
            );
    }

    /// <summary>
    /// Turns a named config text into lines. A missing text is logged and gives an empty list, so
    /// the parsers' loops simply add nothing.
    /// </summary>
    static List<LocalTable.Line> Read(string name)
    {
        if (ConfTableMgr.Instance.GetConfigText(name) is { } text)
            return LocalTable.NewTableFromAsset(text).lstLines;

        LogMgr.LogError(LogMgr.LOG_DEVELOPER, "no " + name);
        return [];
    }

    public SceneBaseRow? GetSceneConf(int idx) => ProtoUtils.RepeatedFind(mSceneBaseConf?.Item, row => row.Idx == idx);

    public SceneAttrRow? GetSceneAttr(int cate) =>
        ProtoUtils.RepeatedFind(mSceneAttrConf?.Item, row => row.Cate == cate);

    /// <summary>
    /// Goes through the stage to its Cate and from there to the category. The result is null if
    /// either of the two is not found.
    /// </summary>
    public SceneAttrRow? GetSceneAttrByIdx(int idx) => GetSceneConf(idx) is { } row ? GetSceneAttr(row.Cate) : null;

    public SceneCateAttrClient? GetSceneCateClient(int cate) => lstSceneCateClient.Find(row => row.cate == cate);

    public SceneAttrClient? GetSceneAttrClient(int idx) => lstSceneAttrClient.Find(row => row.idx == idx);

    /// <summary>
    /// For an unknown category the comparison is null &gt; 1, which is false, so it counts as not
    /// multiplayer.
    /// </summary>
    public bool CheckPVEMultiplayer(int nSceneSubType) => GetSceneAttr(nSceneSubType)?.PlayerMax > 1;

    public List<SceneBaseRow> GetSceneConfByCate(int cate) => InOrder(row => row.Cate == cate);

    public List<SceneBaseRow> GetSceneConfByCateAndMode(int cate, string mode) =>
        InOrder(row => row.Cate == cate && row.Mode == mode);

    /// <summary>
    /// Sorts by ascending Idx, so callers do not depend on the order in which the server sent the
    /// rows. The sort works in place on the list that RepeatedFindAll returns.
    /// </summary>
    List<SceneBaseRow> InOrder(Func<SceneBaseRow, bool> fits)
    {
        var rows = ProtoUtils.RepeatedFindAll(mSceneBaseConf?.Item, fits);
        rows.Sort(static (a, b) => a.Idx.CompareTo(b.Idx));
        return rows;
    }

    /// <summary>
    /// The items that a stage costs on entering and on leaving. <see cref="SceneBaseRow.CostEnterIdxB"/> is ignored.
    /// </summary>
    public List<ItemIdxNumPair> GetSceneCost(int idx)
    {
        var costs = new List<ItemIdxNumPair>();
        if (GetSceneConf(idx) is not { } row)
            return costs;

        // If the first enter and leave items are the same, they become one pair. Entering for 5
        // and leaving for 3 of item 7 gives item 7 with 8; if the leave item were 9, the list
        // would hold 7 with 5, then 9 with 3.
        bool isOne = row.CostEnterIdxA == row.CostLeaveIdxA;
        // The cast makes the addition run in long, so two large counts cannot overflow an int.
        Add(row.CostEnterIdxA, (long)row.CostEnterNumA + (isOne ? row.CostLeaveNumA : 0));
        if (!isOne)
            Add(row.CostLeaveIdxA, row.CostLeaveNumA);
        // This item is not merged: if it equals an earlier one, the list holds two pairs for it.
        Add(row.CostLeaveIdxB, row.CostLeaveNumB);
        return costs;

        void Add(int item, long count)
        {
            // Item 0 marks an empty cost slot. A real item with a count of 0 is still listed.
            if (item != 0)
                costs.Add(new(item, count));
        }
    }

    /// <summary>Finds nothing; kept for its callers.</summary>
    public SceneBaseRow? GetPveByAwardItem(int idx) => null;

    /// <summary>Finds nothing; kept for its callers.</summary>
    public List<SceneBaseRow> GetPveListByAwardItem(int idx) => [];
}
