namespace Orvel;

/// <summary>A title and a text in the middle of the screen, in one of several styles.</summary>
public sealed class UIHUDCenterBanner : Component
{
    /// <summary>One for each style.</summary>
    public UIHUDCenterBannerSubPanel?[] arSub = [];

    [NotData]
    public string sLastMsg = "";

    protected override void OnCreated() => HideAll();

    // Becoming inactive ends the routines that would hide the panels.
    protected override void OnDisabled() => HideAll();

    void HideAll()
    {
        foreach (var panel in arSub)
            panel.Show(false);
    }

    /// <summary>
    /// Shows the message in this style, and hides the other styles. If there is no such style, or while the interface
    /// is hidden, nothing is shown.
    /// </summary>
    public void ShowMsg(int nStyle, string sTitle, string sMsg)
    {
        for (int i = 0; i < arSub.Length; i++)
        {
            if (arSub[i] is not { } panel || !panel.IsAlive())
                continue;

            panel.Node.Active = i == nStyle && IsLive;
            if (panel.IsLive)
                panel.Show(sTitle, sMsg);
        }
        sLastMsg = sMsg;
    }

    public bool CheckDup(string sMsg) => sMsg == sLastMsg;
}
