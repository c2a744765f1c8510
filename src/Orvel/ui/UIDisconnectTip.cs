using Vorn.Lua;

namespace Orvel;

/// <summary>Covers the screen while the connection is being restored.</summary>
[Script]
public partial class UIDisconnectTip : Component
{
    public static bool bBlockAll;
    public UITextLocalize? ltxtMsg;

    /// <summary>The last text that was asked for; empty when the tip is to go.</summary>
    public static string sLastMsg = "";

    static UIDisconnectTip() => StaticState.Register(() => sLastMsg = "");

    public static void ShowMsg(string msg) => sLastMsg = msg;
}
