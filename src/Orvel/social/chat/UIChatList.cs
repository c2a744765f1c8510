namespace Orvel;

/// <summary>
/// Shows the newest messages of a chat. With bAutoScroll, it scrolls on to new ones unless the player reads further up.
/// </summary>
public sealed class UIChatList : Component
{
    /// <summary>The view follows new messages if it is within this fraction of the scroll range from the end.</summary>
    const float Near = 0.1f;

    public UIList? uilstChat;
    public ScrollView? svChat;
    public int nMaxLines = 30;
    public bool bAutoScroll;

    /// <summary>Whether the list is still to scroll to the newest message.</summary>
    [NotData]
    public bool mMark;

    bool FollowsTalk => svChat is { IsDragged: false } && svChat.Place.Y < Near;

    public void ShowChat(ChatMsgList? cmlist)
    {
        if (!uilstChat.IsAlive())
            return;

        int all = cmlist?.Count ?? 0;
        int count = Math.Min(nMaxLines, all);
        uilstChat.Duplicate(count);
        for (int i = 0; i < uilstChat.ActiveCount; i++)
            (uilstChat.At(i) as UIChatLine)?.ShowChat(cmlist!.At(all - count + i));
        if (bAutoScroll && count > 0)
            MarkTop(false);
    }

    /// <summary>
    /// Has the next step scroll to the newest message. Unless forced, this happens only if the view is near it already.
    /// Without <see cref="bAutoScroll"/>, or while the player drags the list, the step does not scroll.
    /// </summary>
    public void MarkTop(bool bForce) => mMark |= bForce || FollowsTalk;

    public void Clear() => uilstChat.Rows(0);

    protected override void OnStep()
    {
        if (!bAutoScroll || !mMark)
            return;

        mMark = false;
        if (svChat is not { IsDragged: false })
            return;

        svChat.Rebuild();
        svChat.Place = svChat.Place with { Y = 0 };
    }
}
