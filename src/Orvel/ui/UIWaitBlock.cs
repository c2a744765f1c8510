using Vorn.Lua;

namespace Orvel;

/// <summary>Covers the screen while an answer is awaited, with a text when that takes longer.</summary>
[Script]
public partial class UIWaitBlock : Component
{
    public UITextLocalize? ltxtMsg;
    public int nRenderQueue = 3499;
    public float fEffDelay = 1f;
    public bool bIsShowing;

    /// <summary>What one of the two kinds of waiting shows, and how long it still lasts.</summary>
    public sealed class MsgLayer
    {
        public float fTimeRemain;
        public string sText = "";
        public bool bShowEff = true;
    }

    /// <summary>First the waiting that an answer ends, then the one that only time ends.</summary>
    public static readonly MsgLayer[] arMsg = [new(), new()];

    public static void ShowUI(string msg, bool auto, float dur, bool showeff)
    {
        var layer = arMsg[auto ? 0 : 1];
        (layer.sText, layer.fTimeRemain, layer.bShowEff) = (msg, dur, showeff);
    }

    public static void HideUI(bool bAuto) => arMsg[bAuto ? 0 : 1].fTimeRemain = 0;
}
