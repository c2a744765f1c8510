using Vorn.Lua;

namespace Orvel;

/// <summary>Tells the player something without opening a screen.</summary>
[Script]
public partial class HUDInfo : Singleton<HUDInfo>
{
    public static void ShowErrorMsg(string msg) => LogMgr.LogError(LogMgr.LOG_UI, msg, false);
}
