/*
 * Reads the VIP levels from their table when the singleton is created, and finds them by id.
 */
namespace Orvel;

/// <summary>All VIP levels.</summary>
public sealed class VipConfig : Singleton<VipConfig>
{
    public readonly List<VipConf> m_ListStoryConf = [];

    public VipConfig()
    {
        // Lines with fewer than three columns are skipped, and a '|' in the description becomes a
        // line break.
        foreach (var line in LocalTable.NewTableFromConfigFile("VipConfig", false).lstLines)
            if (line.Count >= 3)
                m_ListStoryConf.Add(
                    new()
                    {
                        m_vip_id = line.GetContentInt(0, 0),
                        m_name = line.GetContent(1),
                        m_des = line.GetContent(2).Replace('|', '\n'),
                    }
                );
    }

    /// <summary>
    /// Null if no row has this level.
    /// </summary>
    public VipConf? GetVipConf(int vip_level) => m_ListStoryConf.Find(row => row.m_vip_id == vip_level);
}
