namespace Orvel;

/// <summary>How the analytics service calls an event.</summary>
public sealed class SDKTrackConf
{
    public string sEvent = "";
    public string sToken = "";
    public string sDes = "";
}
