/*
 * Fills the widgets of one mail and reports clicks on it. ShowMail is the entry: it keeps the mail
 * in mMail, writes the texts, sets the three switchers and lists the attached items, while a null
 * mail goes to ShowNullMail. A click sends sEventClick to goEvent and nodeEvent.
 */
namespace Orvel;

/// <summary>A mail, in a list or opened.</summary>
public sealed class UIMailBtn : UIListItem, IPointerClick
{
    /// <summary>The states of <see cref="csRewState"/>.</summary>
    enum Gift
    {
        /// <summary>
        /// ShowMail casts these values to the index for csRewState, so their order must match its
        /// children.
        /// </summary>
        None,
        Waiting,
        Taken,
    }

    public UITextLocalize? ltxtTitle;
    public UITextLocalize? ltxtSender;
    public UITextLocalize? ltxtContent;
    public UITextLocalize? ltxtTime;

    /// <summary>1 when the mail has been read.</summary>
    public UIChildrenSwitcher? csReadState;

    /// <summary>0 without items, 1 with items to take, 2 when they have been taken.</summary>
    public UIChildrenSwitcher? csRewState;

    /// <summary>With items to take: 0 unread, 1 read. Without: 2 unread, 3 read.</summary>
    public UIChildrenSwitcher? csReadRewState;
    public UIItemButtonList? lstbtnRew;

    [NotData]
    public GameMail? mMail;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventClick = "";

    public void ShowMail(GameMail? mail)
    {
        mMail = mail;
        if (mail == null)
        {
            ShowNullMail();
            return;
        }
        ltxtTitle.Write(Or(mail.Title, "无"));
        ltxtTime.Write(GameTime.TimeToString(mail.src.Createtime, "SameDayHideDays=1;DiffDayHideHMS=1"));
        // A '|' in the content marks a line break: "a|b" is shown on two lines.
        ltxtContent.Write(Or(mail.Content, "无").Replace('|', '\n'));
        ltxtSender.Write(Or(mail.Sender, "岚墨官方"));
        int read = mail.IsReaded() ? 1 : 0;
        csReadState.Switch(read);
        csRewState.Switch((int)GiftOf(mail));
        // Items already taken count as none to take, so a read mail with taken items gives 2 + 1 =
        // 3.
        csReadRewState.Switch(mail.CanExtractItem() ? read : 2 + read);
        if (!lstbtnRew.IsAlive())
            return;

        var attached = mail.GetItemList();
        lstbtnRew.ShowItemList(Enumerable.Range(0, attached.Count).Select(attached.At).ToList());
    }

    /// <summary>
    /// HasItem is asked first, since CanExtractItem alone cannot tell a mail without items from one
    /// already emptied.
    /// </summary>
    static Gift GiftOf(GameMail mail)
    {
        if (!mail.HasItem())
            return Gift.None;

        return mail.CanExtractItem() ? Gift.Waiting : Gift.Taken;
    }

    static string Or(string text, string other) => text != "" ? text : other;

    public void ShowNullMail()
    {
        mMail = null;
        ltxtTitle.Write("");
        ltxtContent.Write("");
        csReadState.Switch(0);
        if (lstbtnRew.IsAlive())
            lstbtnRew.Clear();
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        // A click on a widget that is not live is dropped.
        if (IsLive)
            this.Tell(sEventClick, goEvent, nodeEvent);
    }
}
