namespace Orvel;

// The speech bubble: one of four frames, whose text types itself out.
public sealed partial class UIGuideCtrls
{
    const int Directions = 4;

    public Node? trBubble;
    public UIChildrenSwitcher? csBubble;
    public UiRect? rtrBubbleLUp;
    public UiRect? rtrBubbleLDown;
    public UiRect? rtrBubbleRUp;
    public UiRect? rtrBubbleRDown;

    /// <summary>
    /// Whether the next click on the opening of the mask only completes a text that is still being typed.
    /// </summary>
    [NotData]
    public bool bClickMaskFastForwardTypewriter;
    public Node? goFastForwardTypeWriter;

    [NotData]
    public string _sLastNPCIcon = "";

    [NotData]
    public string _sLastBubbleText = "";

    /// <summary>The corner at which the last text was shown.</summary>
    int lastDir;

    /// <summary>The bubble at a corner: 0 upper left, 1 lower left, 2 lower right, 3 upper right.</summary>
    public UiRect? GetBubbleContainerByDir(int dir) =>
        dir switch
        {
            1 => rtrBubbleLDown,
            2 => rtrBubbleRDown,
            3 => rtrBubbleRUp,
            _ => rtrBubbleLUp,
        };

    public UILabelTypeWriter? GetBubbleLabelByDir(int dir) => PartOf<UILabelTypeWriter>(dir, "txt");

    public RawImage? GetBubbleNPCSpriteByDir(int dir) => PartOf<RawImage>(dir, "NPC");

    public Image? BubbleTextBGByDir(int dir) => PartOf<Image>(dir, "bg");

    T? PartOf<T>(int dir, string name)
        where T : class => GetBubbleContainerByDir(dir)?.Node.Find(name)?.Get<T>();

    /// <summary>
    /// Shows the text in the bubble at that corner. The widget is ignored: the bubble does not move to it.
    /// </summary>
    public void ShowBubble(Node? tr, int dir, string text)
    {
        if (dir is < 0 or >= Directions)
            dir = 0;
        trBubble.Show(true);
        csBubble.Switch(dir);
        if (text == _sLastBubbleText && dir == lastDir)
            return;

        _sLastBubbleText = text;
        lastDir = dir;
        GetBubbleLabelByDir(dir)?.ShowText(text);
    }

    public void ShowBubbleByPosDir(float x, float y, int dir, string text)
    {
        if (string.IsNullOrEmpty(text))
        {
            HideBubble();
            return;
        }
        ShowBubble(null, dir, text);
        UIUtils.SetTexture(GetBubbleNPCSpriteByDir(dir), null);
    }

    public void ShowBubbleByPosDir(GuideTextAndAudioConf? conf)
    {
        if (string.IsNullOrEmpty(conf?.des))
        {
            HideBubble();
            return;
        }
        ShowBubble(null, conf.pos, conf.des);
        if (conf.npc_icon == "")
            return;

        _sLastNPCIcon = conf.npc_icon;
        UIUtils.SetTexture(GetBubbleNPCSpriteByDir(conf.pos), conf.npc_icon);
    }

    public void HideBubble() => trBubble.Show(false);

    public void SetClickMaskFastForwardTypewriter()
    {
        bClickMaskFastForwardTypewriter = true;
        goFastForwardTypeWriter.Show(true);
    }

    /// <summary>Called when the opening of the mask is clicked.</summary>
    public void OnClickMask(UIGuideMask? mask)
    {
        if (!mask.IsAlive())
            return;

        if (bClickMaskFastForwardTypewriter && CompleteTexts())
            mask.bClicked = false;
        bClickMaskFastForwardTypewriter = false;
        if (mask.bClicked)
            goFastForwardTypeWriter.Show(false);
    }

    /// <summary>Shows all visible texts in full, and returns whether any was still being typed.</summary>
    bool CompleteTexts()
    {
        bool wasTyping = false;
        for (int dir = 0; dir < Directions; dir++)
        {
            if (GetBubbleLabelByDir(dir) is not { IsLive: true } writer)
                continue;

            wasTyping |= writer.IsDoing;
            writer.FastForwardToEnd();
        }
        return wasTyping;
    }
}
