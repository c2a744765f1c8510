using Vorn.Lua;

namespace Orvel;

/// <summary>Tells the player something without opening a screen.</summary>
[Script]
public partial class HUDInfo : Singleton<HUDInfo>
{
    public Node? goUIInfo;
    public int nOldCombat;
    public bool bShowGainMsg;

    public static void ShowErrorMsg(string msg) => LogMgr.LogError(LogMgr.LOG_UI, msg, false);

    public partial class InfoMsg
    {
        public string sMsg = "";
    }
}
