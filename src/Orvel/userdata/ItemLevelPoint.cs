/*
 * Holds the grade table last given to SetConfig and filters it by category on each query, so a new
 * table takes effect at once.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>The grades that points are worth.</summary>
[Script]
public sealed partial class ItemLevelPoint : Singleton<ItemLevelPoint>
{
    Config.LPLevel? m_LevelPoint;

    public bool data_complete => m_LevelPoint != null;
    public void SetConfig(Config.LPLevel conf) => m_LevelPoint = conf;
    public List<LPLevelRow> FindByCate(int cate) => ProtoUtils.RepeatedFindAll(m_LevelPoint?.Item, row => row.Cate == cate);
}
