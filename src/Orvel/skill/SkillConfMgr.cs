using Vorn.Lua;

namespace Orvel;

/// <summary>The tables of skills.</summary>
[Script]
public sealed partial class SkillConfMgr : Singleton<SkillConfMgr>
{
    public readonly List<SkillDetailConf> mDetail = [];

    public SkillDetailConf? GetFirstSkillDetail(int idx) => null;
    /// <summary>In the order of the table; -1 for any class or any type.</summary>
    public List<SkillDetailConf> GetListByClsType(int cls, int sktype) => [];
}
