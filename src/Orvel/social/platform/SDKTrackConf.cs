using Vorn.Lua;

namespace Orvel;

/// <summary>How the analytics service calls an event.</summary>
[Script]
public sealed class SDKTrackConf
{
    public string sEvent = "", sToken = "", sDes = "";
}
