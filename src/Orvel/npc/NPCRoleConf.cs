using Vorn.Lua;

namespace Orvel;

/// <summary>What NPCs are, and how strong at each level.</summary>
[Script]
public sealed partial class NPCRoleConf : Singleton<NPCRoleConf>
{
    /// <summary>A reference character: its rows by level.</summary>
    public sealed partial class AttrStGroup
    {
        public int idx;
        public readonly List<RoleAttrRow> lstAttr = [];
    }

    /// <summary>A kind of NPC against the reference character: its rows by level.</summary>
    public sealed partial class AttrNPCGroup
    {
        public int idx;
        public readonly List<RoleAttrCalcRow> lstAttrCalc = [];
    }

    public readonly Dictionary<int, RoleNPCConfItem> mNPCTypes = [];
    readonly Dictionary<int, AttrStGroup> mapStAttr = [];
    readonly Dictionary<int, AttrNPCGroup> mapNPCAttr = [];
    Config.RoleAttr? attr_temp;
    Config.RoleAttrCalc? attrcalc_temp;

    public void SetRoleAttr(Config.RoleAttr table)
    {
        attr_temp = table;
        mapStAttr.Clear();
        foreach (var row in table.Item)
        {
            if (!mapStAttr.TryGetValue(row.Idx, out var group)) mapStAttr[row.Idx] = group = new() { idx = row.Idx };
            group.lstAttr.Add(row);
        }
    }

    public void SetRoleAttrCalc(Config.RoleAttrCalc table)
    {
        attrcalc_temp = table;
        mapNPCAttr.Clear();
        foreach (var row in table.Item)
        {
            if (!mapNPCAttr.TryGetValue(row.Idx, out var group)) mapNPCAttr[row.Idx] = group = new() { idx = row.Idx };
            group.lstAttrCalc.Add(row);
        }
    }

    public RoleNPCConfItem? Find(int idx) => mNPCTypes.GetValueOrDefault(idx);
    /// <summary>The placement's own values go before those of the row.</summary>
    public static int GetAttrIdx(SceneNpcConfItem placement, RoleNPCConfItem row) => placement.attr != 0 ? placement.attr : row.attr != 0 ? row.attr : row.idx;
    public static float GetAttrRefIdx(SceneNpcConfItem placement, RoleNPCConfItem row) => placement.attrref == 0 ? 1 : placement.attrref;
    public RoleAttrRow? GetAttr(int attrtp, float attrref, float lvl, float scenestr_att, float scenestr_def, float scenestr_hp) => null;
}
