namespace Orvel;

/// <summary>An event, and the name that the analytics service has for it.</summary>
public sealed class SDKTrackConf
{
    public string sEvent = "";
    public string sToken = "";
    public string sDes = "";
}
