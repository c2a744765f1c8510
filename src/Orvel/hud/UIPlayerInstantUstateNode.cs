/*
 * Fills one line with text and an icon, and leaves its timing to the caller, which passes in
 * position and alpha through UpdatePosAndAlpha.
 */
namespace Orvel;

/// <summary>One line of text that flies up from the hero.</summary>
public sealed class UIPlayerInstantUstateNode : UIListItem
{
    public UITextLocalize? txt;
    public Node? goBG;
    public Image? imIcon;
    public RawImage? rimIcon;
    public UISizer? sizer;
    /// <summary>The line that it holds.</summary>
    [NotData] public int nLastSessionID = -1;
    [NotData] public CanvasGroup? canvgr;

    protected override void OnCreated() => canvgr = Node.Get<CanvasGroup>();

    public void ShowText(string text, string icon)
    {
        txt.Write(text);
        UIUtils.SetTextureOrSpriteAndAutoToggle(rimIcon, imIcon, icon);
        // Depends on the call above, which decides which image is active; with neither active, the
        // background is hidden, too.
        goBG.Show(rimIcon is { Node.Active: true } || imIcon is { Node.Active: true });
        if (sizer.IsAlive()) sizer.RepositionNextFrame();
    }

    public void UpdatePosAndAlpha(Vector3 world, float alpha)
    {
        Node.StandOver(world);
        if (canvgr.IsAlive()) canvgr.Alpha = alpha;
    }

    /// <summary>
    /// Only hides the line; ShowText does not switch the node on again.
    /// </summary>
    public void Clear() => Node.Active = false;
}
