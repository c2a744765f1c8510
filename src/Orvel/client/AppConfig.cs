using Vorn.Lua;

namespace Orvel;

/// <summary>What was fixed when this client was built.</summary>
[Script]
public static partial class AppConfig
{
    /// <summary>The folder of this version's cached files.</summary>
    public const string sVerForLocalDir = "0_57_0";
}
