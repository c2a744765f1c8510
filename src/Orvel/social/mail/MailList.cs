namespace Orvel;

/// <summary>
/// A list of mails, and ways to pick from it. In filters -1 stands for any; deleted and expired mails never pass.
/// </summary>
public sealed class MailList
{
    const int Any = -1;
    public readonly List<GameMail> lstMail = [];

    public int Count => lstMail.Count;

    public GameMail? At(int i) => (uint)i < (uint)lstMail.Count ? lstMail[i] : null;

    public GameMail? FindByID(long id) => lstMail.Find(mail => mail.id == id);

    public void AddList(MailList mlst) => lstMail.AddRange(mlst.lstMail);

    public MailList GetMailsByTypeReadAndItem(
        int nTypeMin,
        int nTypeMax,
        int nIsNew,
        int nCanExtractItem,
        int isShow
    ) => Where(mail => CheckMailByTypeReadAndItem(mail, nTypeMin, nTypeMax, nIsNew, nCanExtractItem, isShow));

    public GameMail? GetAMailByTypeReadAndItem(
        int nTypeMin,
        int nTypeMax,
        int nIsNew,
        int nCanExtractItem,
        int isShow
    ) => lstMail.Find(mail => CheckMailByTypeReadAndItem(mail, nTypeMin, nTypeMax, nIsNew, nCanExtractItem, isShow));

    public MailList GetMailByReadAndItem(int nIsNew, int nCanExtractItem, int isShow) =>
        GetMailsByTypeReadAndItem(Any, Any, nIsNew, nCanExtractItem, isShow);

    public MailList GetNewMails() => GetMailByReadAndItem(nIsNew: 1, nCanExtractItem: Any, isShow: 1);

    public GameMail? GetANewMail() => lstMail.Find(static mail => !mail.IsInvalid() && mail.IsNew());

    public GameMail? GetAExtractableMail() => lstMail.Find(static mail => !mail.IsInvalid() && mail.CanExtractItem());

    public MailList GetAllValidMails() => Where(static mail => !mail.IsInvalid());

    /// <summary>The newest first.</summary>
    public void SortByTime() => GameUtils.StableSort(lstMail, static (a, b) => b.src.Stamp.CompareTo(a.src.Stamp));

    /// <summary>
    /// Whether the mail is neither deleted nor expired, and passes all filters. A filter of -1 lets any mail pass.
    /// </summary>
    /// <param name="nIsNew">1 for unread mails, 0 for read ones.</param>
    /// <param name="nCanExtractItem">1 for mails with items to take, 0 for mails without.</param>
    /// <param name="isShow">Any value except -1 requires a visible mail.</param>
    public static bool CheckMailByTypeReadAndItem(
        GameMail mail,
        int nTypeMin,
        int nTypeMax,
        int nIsNew,
        int nCanExtractItem,
        int isShow
    )
    {
        if (mail.IsInvalid())
            return false;

        bool anyType = nTypeMin == Any || nTypeMax == Any;
        return (anyType || (mail.type >= nTypeMin && mail.type <= nTypeMax))
            && (nIsNew == Any || mail.IsNew() == (nIsNew > 0))
            && (nCanExtractItem == Any || mail.CanExtractItem() == (nCanExtractItem > 0))
            && (isShow == Any || mail.IsVisible);
    }

    MailList Where(Predicate<GameMail> fits)
    {
        var found = new MailList();
        found.lstMail.AddRange(lstMail.FindAll(fits));
        return found;
    }
}
