namespace Orvel;

/// <summary>One line of text that flies up from the hero.</summary>
public sealed class UIPlayerInstantUstateNode : UIListItem
{
    public UITextLocalize? txt;
    public Node? goBG;
    public Image? imIcon;
    public RawImage? rimIcon;
    public UISizer? sizer;

    /// <summary>The session id of the line that it shows.</summary>
    [NotData]
    public int nLastSessionID = -1;

    [NotData]
    public CanvasGroup? canvgr;

    protected override void OnCreated() => canvgr = Node.Get<CanvasGroup>();

    public void ShowText(string text, string icon)
    {
        txt.Write(text);
        bool hasIcon = UIUtils.SetTextureOrSpriteAndAutoToggle(rimIcon, imIcon, icon);
        // If the template has only one of the two images, the call above has not shown or hidden it.
        if (!rimIcon.IsAlive() || !imIcon.IsAlive())
            (rimIcon as Graphic ?? imIcon).Show(hasIcon);
        goBG.Show(hasIcon);
        if (sizer.IsAlive())
            sizer.RepositionNextFrame();
    }

    public void UpdatePosAndAlpha(Vector3 world, float alpha)
    {
        Node.StandOver(world);
        if (canvgr.IsAlive())
            canvgr.Alpha = alpha;
    }

    public void Clear() => Node.Active = false;
}
