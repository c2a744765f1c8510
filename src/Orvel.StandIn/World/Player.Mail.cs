using System.Text.Json.Nodes;

namespace Orvel.StandIn;

// Mail and gift codes: what comes over the gate's web services. Both are kept as events in the record.
sealed partial class Player
{
    // Kinds of mail; the client's table "Mail" has their sender, and which of them stays on top.
    const int Notice = 1;
    const int KeepersLetter = 2000001;

    const string GiftCode = "KILNFIRE";
    const int PremiumOfGiftCode = 30;

    public IEnumerable<Entity.Event> Mails =>
        Record.Evt.Where(evt => evt.Idx == EVENT_MAIL_SEND && (evt.Status & MAIL_STATUS_DELETED) == 0);

    /// <summary>
    /// Marks all of these mails or none; gifts come with the first extraction. Gives the result code.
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

    /// <summary>Each player may use the code once. Gives the result code.</summary>
    public int UseGiftCode(string code)
    {
        if (!code.Trim().Equals(GiftCode, StringComparison.OrdinalIgnoreCase))
            return RC_CDKEY_INVALID_CDKEY;
        if (Record.Evt.Any(used => used.Idx == EVENT_CDKEY_USE && used.ArgStr == GiftCode))
            return RC_CDKEY_USED;

        Record.Evt.Add(
            new Entity.Event
            {
                Id = world.NewId(),
                Idx = EVENT_CDKEY_USE,
                ArgStr = GiftCode,
                Stamp = Now,
            }
        );
        Give(ITEM_YUANBAO, PremiumOfGiftCode, EVENT_CDKEY_USE);
        AnnounceGain(ITEM_YUANBAO, PremiumOfGiftCode);
        return RC_OK;
    }

    static bool HoldsGifts(Entity.Event mail) => mail.Args.Count > 0 && (mail.Status & MAIL_STATUS_EXTRACTED) == 0;

    void GetWelcomeMail()
    {
        Write(KeepersLetter, "欢迎来到火塘", "炉火给每个旅人留着位子。这点铜钱，路上用。", (ITEM_GOLD, 50));
        Write(Notice, "开窑的暗号", $"在「设置」里报上兑换码 {GiftCode}，有一份见面礼。");
    }

    /// <summary>A body that is a JSON text names its own sender.</summary>
    void GetThanksFrom(Player friend)
    {
        var body = new JsonObject { ["sender"] = friend.Name, ["content"] = "多个朋友多条路。一点心意，收下吧。" };
        Write(KeepersLetter, "见面礼", body.ToJsonString(), (ITEM_GOLD, 20));
        Hear(SystemLine(SystemChannel, "你有一封新信。"));
    }

    void Write(int kind, string title, string body, params (int Kind, int Count)[] gifts)
    {
        var mail = new Entity.Event
        {
            Id = world.NewId(),
            Pid = Id,
            Idx = EVENT_MAIL_SEND,
            ArgA = kind,
            Createtime = Now,
            Stamp = Now,
            ArgStr = new JsonObject { ["title"] = title, ["body"] = body }.ToJsonString(),
            Args = { gifts.Select(gift => new Entity.EventArg { Idx = gift.Kind, Num = gift.Count }) },
        };
        Record.Evt.Add(mail);
        world.Changed();
    }
}
