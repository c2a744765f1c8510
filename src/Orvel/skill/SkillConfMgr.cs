namespace Orvel;

/// <summary>
/// The tables of skills: what each skill does, in variants for characters that have grown stronger, and how hard it
/// hits.
/// </summary>
public sealed class SkillConfMgr : Singleton<SkillConfMgr>
{
    /// <summary>Rows with fewer cells are only notes, and are skipped.</summary>
    const int MinCells = 19;

    public readonly List<SkillDetailConf> mDetail = [];
    readonly Dictionary<int, List<SkillDetailConf>> mapDetailByIdx = [];
    readonly Dictionary<int, SkillAttrConfGroup> mapAttrByIdx = [];

    public SkillConfMgr() => ForceLoadSkillDetailConf();

    public bool data_complete => mDetail.Count > 0 && mapAttrByIdx.Count > 0;

    public void ForceLoadSkillDetailConf()
    {
        _LoadDetail(LocalTable.NewTableFromConfigFile("SkillDetail", false));
        _LoadAttr(LocalTable.NewTableFromConfigFile("SkillAttr", false));
    }

    void _LoadDetail(LocalTable table)
    {
        mDetail.Clear();
        mapDetailByIdx.Clear();
        foreach (var line in table.lstLines)
        {
            if (line.Count < MinCells)
                continue;

            var row = new SkillDetailConf(line);
            if (row.dam_ref <= 0)
                LogMgr.LogWarning(
                    LogMgr.LOG_DEVELOPER,
                    $"SkillDetail {row.idx}: damage is not scaled by a dam_ref of {row.dam_ref}"
                );
            mDetail.Add(row);
            if (!mapDetailByIdx.TryGetValue(row.idx, out var variants))
                mapDetailByIdx[row.idx] = variants = [];
            variants.Add(row);
        }
    }

    void _LoadAttr(LocalTable table)
    {
        mapAttrByIdx.Clear();
        foreach (var line in table.lstLines)
        {
            var row = new SkillAttrConf
            {
                cls = line.GetContentInt(0, 0),
                skilltype = line.GetContentInt(1, 0),
                name = line.GetContent(2),
                lvl = line.GetContentInt(3, 0),
                damrate = line.GetContentFloat(4, 0),
                damadd = line.GetContentFloat(5, 0),
                sExtParam = line.GetContent(6),
            };
            int key = RoleClsAndSkillTypeToKey(row.cls, row.skilltype);
            if (!mapAttrByIdx.TryGetValue(key, out var group))
                mapAttrByIdx[key] = group = new() { cls = row.cls, sktype = row.skilltype };
            group.lstAttr.Add(row);
        }
    }

    /// <summary>
    /// All variants of a skill in the order of the table. Do not change the list: it is the table's own.
    /// </summary>
    public List<SkillDetailConf> GetListByIdx(int idx) => mapDetailByIdx.GetValueOrDefault(idx) ?? [];

    public SkillDetailConf? GetFirstSkillDetail(int idx) => GetListByIdx(idx) is [var first, ..] ? first : null;

    public SkillDetailConf? GetSkillDetailConfByIdxAndLvl(int idx, int lvl) =>
        GetListByIdx(idx).Find(row => row.attrlvlreq == lvl);

    /// <summary>All rows of a class and type, in the order of the table; -1 stands for any.</summary>
    public List<SkillDetailConf> GetListByClsType(int cls, int sktype) =>
        mDetail.FindAll(row => (cls == -1 || row.rolecls == cls) && (sktype == -1 || row.skilltype == sktype));

    /// <summary>
    /// As <see cref="SkillAttrConfGroup.GetAttrByLvl"/>; an empty record if the table lacks the class and type.
    /// </summary>
    public SkillAttrConf? GetSkillAttr(int cls, int sktype, int lvl) =>
        mapAttrByIdx.TryGetValue(RoleClsAndSkillTypeToKey(cls, sktype), out var group)
            ? group.GetAttrByLvl(lvl)
            : new();

    public static int RoleClsAndSkillTypeToKey(int cls, int skilltype) => skilltype + cls * 1000;
}
