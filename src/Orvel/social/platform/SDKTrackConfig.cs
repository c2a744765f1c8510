/*
 * Loads the rows of the SDKTrackEvent table on construction and answers each look-up by scanning
 * them in table order, so the first row wins if an event is listed twice.
 */
namespace Orvel;

/// <summary>The events that the analytics service knows by names of its own.</summary>
public sealed class SDKTrackConfig : Singleton<SDKTrackConfig>
{
    public readonly List<SDKTrackConf> m_ListSDKTrackConf = [];

    public SDKTrackConfig()
    {
        // Rows with fewer than three cells are skipped.
        foreach (var line in LocalTable.NewTableFromConfigFile("SDKTrackEvent", false).lstLines)
            if (line.Count > 2)
                m_ListSDKTrackConf.Add(
                    new()
                    {
                        sEvent = line.GetContent(0),
                        sToken = line.GetContent(1),
                        sDes = line.GetContent(2),
                    }
                );
    }

    public SDKTrackConf? GetTrackConfByEvent(string evt) => m_ListSDKTrackConf.Find(row => row.sEvent == evt);

    /// <summary>
    /// Gives an empty string, not null, for an unknown event.
    /// </summary>
    public string GetTrackTokenByEvent(string evt) => GetTrackConfByEvent(evt)?.sToken ?? "";
}
