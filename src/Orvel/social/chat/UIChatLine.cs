namespace Orvel;

/// <summary>Shows one message of a chat. How it looks depends on the sender and on the kind of message.</summary>
public sealed class UIChatLine : UIListItem, IPointerClick
{
    enum Subject
    {
        Own,
        Others,
        System,
    }

    enum Content
    {
        OwnText,
        OthersText,
        System,
        OwnAudio,
        OthersAudio,
        OwnEmoji,
        OthersEmoji,
    }

    const int EmojisInAtlas = 1000;

    [NotData]
    public ChatMsg? mChatMsg;

    // Of each pair, 1 is for the player's own messages, and 2 for those of others.
    public UITextLocalize? ltxtName1;
    public UITextLocalize? ltxtName2;
    public UITextLocalize? ltxtContent1;
    public UITextLocalize? ltxtContent2;
    public Image? imContent1BG;
    public Image? imContent2BG;

    /// <summary>How much wider a speech bubble is than its text.</summary>
    public int nPicBGWidthExtend = 80;

    /// <summary>How much higher a speech bubble is than its text.</summary>
    public int nPicBGHeightExtend = 25;
    public Image? imEmoji1;
    public Image? imEmoji2;

    /// <summary>Name and text in one line.</summary>
    public UITextLocalize? ltxtNameContentSimple;

    /// <summary>Visible characters after which <see cref="ltxtNameContentSimple"/> is cut.</summary>
    public int nChatSimpleMaxLen = 20;
    public UITextLocalize? ltxtContentAudio1;
    public UITextLocalize? ltxtContentAudio2;

    /// <summary>Has one state for each value of <see cref="Subject"/>.</summary>
    public UIChildrenSwitcher? csSubject;

    /// <summary>Has one state for each value of <see cref="Content"/>.</summary>
    public UIChildrenSwitcher? csContent;
    public UIChildrenSwitcher? csAudioPlay1;
    public UIChildrenSwitcher? csAudioPlay2;
    public UILuaNode? nodeEvent;
    public string sEventClick = "";

    public void ShowChat(ChatMsg? cm)
    {
        mChatMsg = cm;
        if (cm == null)
            return;

        ShowKind(cm);
        // What the system says is translated; what a player wrote is not.
        bool isSystem = cm.HasItem || cm.Channel == ChatDef.SystemChannel;
        string name = isSystem ? DirectTranslationMgr.Find(cm.sSenderName) : cm.sSenderName;
        string text = isSystem ? DirectTranslationMgr.Find(cm.sText) : cm.sText;
        WriteShown(ltxtName1, name);
        WriteShown(ltxtName2, name);
        ltxtContent1.WriteVerbatim(text);
        ltxtContent2.WriteVerbatim(text);
        ShowEmoji(imEmoji1, cm.nEmoji);
        ShowEmoji(imEmoji2, cm.nEmoji);
        WhenLive(nameof(FitBubbles), FitBubbles);
        string speaker = cm.HasItem ? $"<color=#F85B5B>{DirectTranslationMgr.Find("系统")}</color>" : name;
        WriteShown(ltxtNameContentSimple, ColorTags.Shorten($"{speaker}: {text}", nChatSimpleMaxLen));
        string seconds = (int)cm.fAudioLen + "\"";
        WriteShown(ltxtContentAudio1, seconds);
        WriteShown(ltxtContentAudio2, seconds);
        csAudioPlay1.Switch(0);
        csAudioPlay2.Switch(0);
    }

    void ShowKind(ChatMsg cm)
    {
        if (cm.Channel == ChatDef.SystemChannel)
        {
            csSubject.Switch((int)Subject.System);
            csContent.Switch((int)Content.System);
            return;
        }

        bool isOwn = cm.lSender == UserFunc.CurUserID;
        var kind = (ClientDef.ChatContent)cm.ContentType;
        bool isTalk = kind is ClientDef.ChatContent.CHAT_WORLD or ClientDef.ChatContent.CHAT_PRIVATE;
        if (!isOwn && !isTalk)
            return;

        Content content = cm switch
        {
            { HasAudio: true } => isOwn ? Content.OwnAudio : Content.OthersAudio,
            { nEmoji: >= 1 } => isOwn ? Content.OwnEmoji : Content.OthersEmoji,
            _ => isOwn ? Content.OwnText : Content.OthersText,
        };
        csSubject.Switch((int)(isOwn ? Subject.Own : Subject.Others));
        csContent.Switch((int)content);
    }

    /// <summary>Writes to a label that shows. On a hidden page, writes to any, since it may show later.</summary>
    void WriteShown(UITextLocalize? label, string text)
    {
        if (label is { IsLive: true } || !Node.IsLive)
            label.WriteVerbatim(text);
    }

    /// <summary>
    /// Shows the emoji of that number; each thousand has its own atlas. Below 1 the image stays as it is.
    /// </summary>
    static void ShowEmoji(Image? image, int n)
    {
        if (n < 1)
            return;

        string sprite = n < EmojisInAtlas ? "Emoji/" + n : $"Emoji_{n / EmojisInAtlas}/{n % EmojisInAtlas}";
        UIUtils.SetAtlasAndSprite(image, sprite);
    }

    void FitBubbles()
    {
        Fit(imContent1BG, ltxtContent1);
        Fit(imContent2BG, ltxtContent2);
    }

    void Fit(Image? bubble, UITextLocalize? text)
    {
        if (bubble is not { IsLive: true } || !text.IsAlive())
            return;

        bubble.Rect.SetSize(0, Num.Round(text.TextSize.X + nPicBGWidthExtend));
        bubble.Rect.SetSize(1, Num.Round(text.TextSize.Y + nPicBGHeightExtend));
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive)
            nodeEvent?.OnEventWithParam(sEventClick, ScriptUtils.GetParams2(mChatMsg, this));
    }
}
