using System.Text.Json.Nodes;

namespace Orvel.StandIn;

// Mail and gift codes: what comes over the gate's web services. Both are kept as events in the record.
sealed partial class Player
{
    public IEnumerable<Entity.Event> Mails =>
        Record.Evt.Where(evt => evt.Idx == EVENT_MAIL_SEND && (evt.Status & MAIL_STATUS_DELETED) == 0);

    /// <summary>
    /// Adds a status to all of these mails, and returns the result code. If one of them is unknown, or is to be deleted
    /// but still holds gifts, no mail changes. A mail gives its gifts when it is extracted for the first time.
    /// </summary>
    public int MarkMails(IReadOnlyCollection<long> ids, int status)
    {
        // A deleted mail is still found, so that a request which is sent again succeeds again.
        Entity.Event[] mails = [.. Record.Evt.Where(evt => evt.Idx == EVENT_MAIL_SEND && ids.Contains(evt.Id))];
        if (mails.Length < ids.Count)
            return RC_EVENT_INVALID;
        if (status == MAIL_STATUS_DELETED && mails.Any(HoldsGifts))
            return RC_COMMON_INVALID_STATUS;

        foreach (Entity.Event mail in mails)
        {
            if (status == MAIL_STATUS_EXTRACTED && HoldsGifts(mail))
            {
                foreach (Entity.EventArg gift in mail.Args)
                    Give(gift.Idx, gift.Num, EVENT_MAIL_EXTRACT);
            }

            mail.Status |= status;
        }

        world.Changed();
        return RC_OK;
    }

    /// <summary>Each player may use a code once. Returns the result code.</summary>
    public int UseGiftCode(string code)
    {
        string wanted = code.Trim();
        if (Tables.GiftCodes.FirstOrDefault(row => IsSame(row.Code, wanted)) is not { } gift)
            return RC_CDKEY_INVALID_CDKEY;
        if (Record.Evt.Any(used => used.Idx == EVENT_CDKEY_USE && IsSame(used.ArgStr, wanted)))
            return RC_CDKEY_USED;

        Record.Evt.Add(
            new Entity.Event
            {
                Id = world.NewId(),
                Idx = EVENT_CDKEY_USE,
                ArgStr = gift.Code,
                Stamp = Now,
            }
        );
        Give(gift.ItemIdx, gift.ItemNum, EVENT_CDKEY_USE);
        AnnounceGain(gift.ItemIdx, gift.ItemNum);
        return RC_OK;

        static bool IsSame(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);
    }

    static bool HoldsGifts(Entity.Event mail) => mail.Args.Count > 0 && (mail.Status & MAIL_STATUS_EXTRACTED) == 0;

    /// <summary>Sends the player the letters that the table has for this event.</summary>
    void DeliverLetters(int evt)
    {
        foreach (LetterRow letter in Tables.Letters.Where(letter => letter.Evt == evt))
            Get(letter, letter.Text);
    }

    /// <summary>
    /// Delivers the letters of a new friend. Their body is a JSON text, so that it can name the sender.
    /// </summary>
    void GetLettersFrom(Player friend)
    {
        foreach (LetterRow letter in Tables.Letters.Where(letter => letter.Evt == EVENT_BUDDY_ACCEPT))
        {
            var body = new JsonObject { ["sender"] = friend.Name, ["content"] = letter.Text };
            Get(letter, body.ToJsonString());
            Hear(SystemLine(SystemChannel, "你有一封新信。"));
        }
    }

    void Get(LetterRow letter, string body)
    {
        var mail = new Entity.Event
        {
            Id = world.NewId(),
            Pid = Id,
            Idx = EVENT_MAIL_SEND,
            ArgA = letter.Kind,
            Createtime = Now,
            Stamp = Now,
            ArgStr = new JsonObject { ["title"] = letter.Title, ["body"] = body }.ToJsonString(),
        };
        if (letter.ItemNum > 0)
            mail.Args.Add(new Entity.EventArg { Idx = letter.ItemIdx, Num = letter.ItemNum });
        Record.Evt.Add(mail);
        world.Changed();
    }
}
