namespace Orvel;

/// <summary>
/// The player's mail, which the gate's web services keep. It is fetched only when scripts ask for it.
/// </summary>
public sealed partial class MailManager
{
    /// <summary>A mail that came or has changed.</summary>
    public sealed class MailEvent
    {
        public GameMail mail = null!;

        /// <summary>Despite the name, the mail's new status. 0 if the mail was not known before.</summary>
        public int oldstatus;
    }

    /// <summary>Notified of mails that came or have changed.</summary>
    public interface Listener
    {
        void OnMailUpdate(MailEvent ev);
    }

    /// <summary>Passes mails on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnMailUpdate(MailEvent ev) => NotifyLua("OnMailUpdate", ScriptUtils.GetParams1(ev));
    }

    readonly ListenerList<Listener> lstListener = new();

    /// <summary>Visible mails that stay on top.</summary>
    public readonly MailList mSystemMails = new();

    /// <summary>The other visible mails.</summary>
    public readonly MailList mNormalMails = new();

    /// <summary>Mails that are never shown.</summary>
    public readonly MailList mSpecMails = new();
    public UserSelf mOwner;

    public MailManager(UserSelf owner)
    {
        mOwner = owner;
        WWWNotifier.AddListener(this);
    }

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    public GameMail? FindByID(long id) =>
        mNormalMails.FindByID(id) ?? mSystemMails.FindByID(id) ?? mSpecMails.FindByID(id);

    public void Clear()
    {
        mSystemMails.lstMail.Clear();
        mNormalMails.lstMail.Clear();
        mSpecMails.lstMail.Clear();
        changes.Clear();
    }

    /// <summary>
    /// Files a new mail in the list of its kind. A known mail takes the new record, but keeps its texts and
    /// stays in its list.
    /// </summary>
    public void AddUpdateMail(GameMail ml, bool bNotify)
    {
        var held = FindByID(ml.id);
        if (held != null)
            held.UpdateSrc(ml.src);
        else if (!ml.IsVisible)
            mSpecMails.lstMail.Add(ml);
        else if (ml.IsTopMost)
            mSystemMails.lstMail.Add(ml);
        else
            mNormalMails.lstMail.Add(ml);
        if (bNotify)
            lstListener.Tell(
                new MailEvent { mail = ml, oldstatus = held?.status ?? 0 },
                static (listener, ev) => listener.OnMailUpdate(ev)
            );
    }
}
