namespace Orvel;

/// <summary>
/// Tells the player something without opening a screen. It draws nothing itself: the views on the HUD object do.
/// </summary>
public sealed partial class HUDInfo : Singleton<HUDInfo>
{
    /// <summary>A message for <see cref="UIHUDMsg"/>.</summary>
    public sealed class InfoMsg(string sMsg, Color color)
    {
        public string sMsg = sMsg;
        public Color color = color;

        public InfoMsg(string sMsg)
            : this(sMsg, Color.White) { }
    }

    /// <summary>
    /// The HUD object with the views for messages. It is destroyed with its scene, and the next message makes a new
    /// one.
    /// </summary>
    public Node? goUIInfo;
    public bool bShowGainMsg { get; set; }

    public static void ShowErrorMsg(string sMsg) => ShowErrorMsg(sMsg, ClientSettings.clErrorMsg);

    public static void ShowErrorMsg(string sMsg, Color color) => Instance.ShowNotifyMsg(sMsg, color);

    public void ShowNotifyMsg(string sMsg, Color color) => View<UIHUDNotifyText>()?.ShowMsg(sMsg, color);

    public void ShowGainMsg(string sMsg, Color color) => ShowNotifyMsg(sMsg, color);

    /// <summary>Ignores the position, as the line always appears in the same place.</summary>
    public void ShowGainMsg(string sMsg, Color color, Vector3 vPos) => ShowNotifyMsg(sMsg, color);

    public void ShowMsg(InfoMsg msg) => View<UIHUDMsg>()?.ShowMsg(msg);

    public void HideMsg()
    {
        if (goUIInfo.IsAlive())
            goUIInfo.Get<UIHUDNotifyText>()?.OnBtnBG();
    }

    public static void ShowBannerMsg(int nStyle, string sTitle, string sMsg) =>
        Instance._ShowBannerMsg(nStyle, sTitle, sMsg);

    public void _ShowBannerMsg(int nStyle, string sTitle, string sMsg) =>
        View<UIHUDCenterBanner>()?.ShowMsg(nStyle, sTitle, sMsg);

    // The small popups are drawn by the HUD object's script.
    public void ShowUIMiniItem(Item? item, Node? trInvoker)
    {
        var node = View<UILuaNode>();
        if (item != null)
            node?.OnEventWithParam("ShowItemMiniInfo", ScriptUtils.GetParams2(item, trInvoker));
    }

    public void ShowUIMiniNPC(int nNPCIdx, int nLvl, Node? trInvoker) =>
        View<UILuaNode>()?.OnEventWithParam("ShowNPCMiniInfo", [nNPCIdx, nLvl, trInvoker]);

    public void HideUIMiniItem() => View<UILuaNode>()?.OnEvent("HideMiniInfo");

    public void HideUIMiniNPC() => HideUIMiniItem();

    /// <summary>Hides the small popup of an item or an NPC. False if none was shown.</summary>
    public bool CloseUIMini() =>
        goUIInfo.IsAlive()
        && goUIInfo.Get<UILuaNode>()?.mScrObj?.CallMember("HideMiniInfo", ScriptUtils.GetParams0()) is [true];

    public void SetShowGainMsg(bool bShow) => bShowGainMsg = bShow;

    public void OnUIRefresh() { }

    T? View<T>()
        where T : Component
    {
        _MakeSureUIExist();
        return goUIInfo.IsAlive() ? goUIInfo.Get<T>() : null;
    }

    // Without the anchor, the scene is not ready for messages, and they are lost.
    void _MakeSureUIExist()
    {
        if (goUIInfo.IsAlive() || Scenes.Find("Anchor_Center_Up") is not { } anchor)
            return;

        goUIInfo = UIScriptInterface.LoadFromBundle("", "UIHudMsg", anchor);
        if (goUIInfo != null)
            bShowGainMsg = true;
    }
}
