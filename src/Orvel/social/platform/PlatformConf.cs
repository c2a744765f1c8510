/*
 * Loads the PlatformBaseConf table in the constructor and looks rows up by platform name.
 */
namespace Orvel;

/// <summary>The addresses of all platforms.</summary>
public sealed class PlatformConf : Singleton<PlatformConf>
{
    /// <summary>
    /// Keeps the table's order, on which the lookup relies: it searches from the end, so a later
    /// row overrides an earlier one.
    /// </summary>
    public readonly List<PlatformBaseConf> m_PlatformBaseConfLst = [];

    public PlatformConf()
    {
        // Lines with fewer than two cells are skipped. Cells are read by position, so the column
        // order matters.
        foreach (var line in LocalTable.NewTableFromConfigFile("PlatformBaseConf", false).lstLines)
            if (line.Count > 1)
                m_PlatformBaseConfLst.Add(
                    new()
                    {
                        m_PlatformName = line.GetContent(0),
                        m_IsReviewState = line.GetContent(1),
                        m_BroadCastURL = line.GetContent(2),
                        m_UpdateURL = line.GetContent(3),
                        m_RankBaseURL = line.GetContent(4),
                        m_LoginAuthURL = line.GetContent(5),
                    }
                );
    }

    /// <summary>The last row of that name; an empty one when there is none.</summary>
    public PlatformBaseConf GetPaltformConfByPlatformName(string platformName) =>
        m_PlatformBaseConfLst.FindLast(row => row.m_PlatformName == platformName) ?? new();
}
