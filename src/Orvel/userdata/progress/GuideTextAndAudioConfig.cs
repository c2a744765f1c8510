/*
 * Reads the guide table when Instance() first needs it, and again after the registered reset has
 * dropped the instance; look-ups scan the rows in memory.
 */
namespace Orvel;

/// <summary>The lines of all guides.</summary>
public sealed class GuideTextAndAudioConfig
{
    /// <summary>
    /// Cells 0 to 3 reach up to des, so a line of 3 cells is skipped, while one of 4 is kept
    /// without a cell for audio_path.
    /// </summary>
    const int LeastCells = 4;

    static GuideTextAndAudioConfig? s_Instance;

    static GuideTextAndAudioConfig() => StaticState.Register(() => s_Instance = null);

    public static GuideTextAndAudioConfig Instance() => s_Instance ??= new();

    public readonly List<GuideTextAndAudioConf> m_ListStoryConf = [];

    GuideTextAndAudioConfig()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile("GuideTextAndAudio", false).lstLines)
            if (line.Count >= LeastCells)
                m_ListStoryConf.Add(
                    new()
                    {
                        conf_id = line.GetContent(0),
                        pos = line.GetContentInt(1, 0),
                        npc_icon = line.GetContent(2),
                        des = line.GetContent(3),
                        audio_path = line.GetContent(4),
                    }
                );
    }

    /// <summary>
    /// Scans in table order, so of several rows with the same conf_id the first wins; null if none
    /// matches.
    /// </summary>
    public GuideTextAndAudioConf? GetGuideConfByConfID(string conf_id) =>
        m_ListStoryConf.Find(row => row.conf_id == conf_id);
}
