/*
 * Reads the table into a list when Instatnce is first called, then filters that list by stage on
 * each query. The reset registered with StaticState drops the shared instance, so the next call
 * reads the table again.
 */
namespace Orvel;

/// <summary>All lines that the tech ball can say; see <see cref="TechDeviceBaseConf"/>.</summary>
public sealed class TechDeviceConf
{
    static TechDeviceConf? m_Instance;

    readonly List<TechDeviceBaseConf> m_TechDeviceConf = [];

    static TechDeviceConf() => StaticState.Register(() => m_Instance = null);

    public TechDeviceConf()
    {
        // A row needs at least its idx and stage cells to be kept; shorter rows are skipped.
        foreach (var line in LocalTable.NewTableFromConfigFile("TechDeviceConf", false).lstLines)
            if (line.Count >= 2)
                m_TechDeviceConf.Add(
                    new()
                    {
                        idx = line.GetContentInt(0, 0),
                        stage = line.GetContentInt(1, 0),
                        content = line.GetContent(2),
                        effPath = line.GetContent(3),
                        audioPath = line.GetContent(4),
                        otherArgs = line.GetContent(5),
                    }
                );
    }

    public static TechDeviceConf Instatnce() => m_Instance ??= new();

    /// <summary>
    /// FindAll builds a new list per call, so changing it leaves the table alone, but the rows in
    /// it are shared.
    /// </summary>
    public List<TechDeviceBaseConf> GetWordListByStage(int stage) =>
        m_TechDeviceConf.FindAll(line => line.stage == stage);

    /// <summary>
    /// Null when the stage has no lines, so an empty list is never indexed.
    /// </summary>
    public TechDeviceBaseConf? GetRandomConfByStage(int stage) =>
        GetWordListByStage(stage) is { Count: > 0 } lines ? lines[Rng.Range(0, lines.Count)] : null;
}
