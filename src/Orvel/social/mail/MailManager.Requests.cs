using System.Collections;
using Google.Protobuf;
using Vorn.Lua;

namespace Orvel;

// The requests to the gate's web services, and their answers.
public sealed partial class MailManager : WWWNotifier.Listener
{
    const string ListTag = "ReqMailList";
    const string ReadTag = "ReqOneMailRead";
    const string ExtractTag = "ReqMailExtract";
    const string DeleteTag = "ReqOneMailDel";
    const int Repeat = 5;

    public const string sMailListReqURL = "/v1/mail?uid={0}&server={1}";
    public const string sMailExtractURL = "/v1/mail/extract?id={0}&pid=0&uid={1}";
    public const string sMailReadURL = "/v1/mail/read?id={0}&pid=0&uid={1}";
    public const string sMailDelURL = "/v1/mail/delete?id={0}&pid=0&uid={1}";

    /// <summary>
    /// The latest requests to mark mails as read, to take their items or to delete them. A mail list that was requested
    /// before such a request was answered may still show the old state.
    /// </summary>
    readonly List<WWWNotifier.WWWRequest> changes = [];

    public void RequestMailList() =>
        GateApi.Get(ListTag, string.Format(sMailListReqURL, UserFunc.CurUserID, GameServerMgr.Instance.CurGateID));

    // Reading and deleting set the mail's flag at once; a refusal or a failed transfer clears it again.
    public void RequestMailRead(GameMail ml)
    {
        if (ml.IsReaded())
            return;

        Ask(ReadTag, sMailReadURL, ml.id.ToString(), 0);
        SetFlag(ml, MAIL_STATUS_READ, true);
    }

    public void RequestMailDel(GameMail ml)
    {
        Ask(DeleteTag, sMailDelURL, ml.id.ToString(), Repeat);
        SetFlag(ml, MAIL_STATUS_DELETED, true);
    }

    /// <summary>Takes the attachments of one mail, or of a list of them.</summary>
    public void RequestMailExtract(object? ml)
    {
        var mails = new List<object?>();
        switch (ml)
        {
            case LuaTable table:
                table.Walk((_, mail) => mails.Add(mail));
                break;
            case MailList held:
                mails.AddRange(held.lstMail);
                break;
            case IEnumerable list:
                mails.AddRange(list.Cast<object?>());
                break;
            default:
                mails.Add(ml);
                break;
        }
        Ask(ExtractTag, sMailExtractURL, string.Join(',', mails.OfType<GameMail>().Select(mail => mail.id)), Repeat);
    }

    void Ask(string tag, string url, string ids, int repeat)
    {
        var options = new FunctionParamSet();
        options.Set("id", ids);
        if (repeat == 0)
            options.Set("TimeOut", 0); // no time limit, as the request is not repeated
        changes.Add(GateApi.Get(tag, string.Format(url, ids, UserFunc.CurUserID), repeat, options));
    }

    public void OnWWWDone(WWWNotifier.WWWRequest req)
    {
        switch (req.sTag)
        {
            case ListTag:
                TakeList(GateApi.ReadEvent(req.RecvText), req.fSendStamp);
                break;
            case ExtractTag when IsGranted(req):
                SetFlags(req, MAIL_STATUS_EXTRACTED, true);
                break;
            case ReadTag when !IsGranted(req):
                SetFlags(req, MAIL_STATUS_READ, false);
                break;
            case DeleteTag when !IsGranted(req):
                SetFlags(req, MAIL_STATUS_DELETED, false);
                break;
        }
    }

    public void OnWWWError(WWWNotifier.WWWRequest req)
    {
        switch (req.sTag)
        {
            case ListTag when Lobby.Cur != null:
                HUDInfo.ShowErrorMsg("无法获取邮件列表");
                break;
            case ReadTag:
                SetFlags(req, MAIL_STATUS_READ, false);
                break;
            case DeleteTag:
                SetFlags(req, MAIL_STATUS_DELETED, false);
                break;
        }
    }

    void TakeList(Entity.Event? answer, float asked)
    {
        if (answer is not { ArgStr: { Length: > 0 } list })
            return;

        changes.RemoveAll(change => change.fRecvStamp <= asked && !WWWNotifier.lstReq.Contains(change));
        var stay = new PlayerStay();
        foreach (var record in ProtoUtils.ParseReply<Entity.EventContainer>(list).Item)
            try
            {
                // A listener may have logged the player out.
                if (stay.IsOver)
                    break;

                KeepChanges(record);
                AddUpdateMail(new(record), true);
            }
            catch (FormatException e)
            {
                LogMgr.LogError(LogMgr.LOG_FUNCTION, $"mail {record.Id} cannot be read: {e.Message}");
            }
    }

    // Keeps the flags that the player has just set. A flag that the server refused is already cleared in the known
    // mail.
    void KeepChanges(Entity.Event record)
    {
        const int Own = MAIL_STATUS_READ | MAIL_STATUS_EXTRACTED | MAIL_STATUS_DELETED;
        if (FindByID(record.Id) is { } held && changes.Exists(change => IdsOf(change).Contains(record.Id)))
            record.Status |= held.status & Own;
    }

    /// <summary>
    /// Whether the reply is readable and its code is success. A refusal's code goes to the scripts, which tell the
    /// player.
    /// </summary>
    static bool IsGranted(WWWNotifier.WWWRequest req)
    {
        int code;
        try
        {
            code = ProtoUtils.ParseReply<SetEventRes>(req.RecvText).Code;
        }
        catch (Exception e) when (e is InvalidJsonException or InvalidProtocolBufferException)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"{req.sTag}: the answer cannot be read: {e.Message}");
            return false;
        }

        if (code != RC_OK)
            ClientMsgHandler.OnRecvErrorCode("WWWGetAnyFail:", code);
        return code == RC_OK;
    }

    void SetFlags(WWWNotifier.WWWRequest req, int flag, bool on)
    {
        foreach (long id in IdsOf(req))
            if (FindByID(id) is { } mail)
                SetFlag(mail, flag, on);
    }

    static IEnumerable<long> IdsOf(WWWNotifier.WWWRequest req)
    {
        foreach (string id in (req.fps?.GetS("id") ?? "").Split(','))
            if (long.TryParse(id, out long number))
                yield return number;
    }

    void SetFlag(GameMail mail, int flag, bool on)
    {
        mail.src.Status = on ? mail.src.Status | flag : mail.src.Status & ~flag;
        // After a logout the lists belong to the next player.
        if (GameContext.mNetControl is not { HasPlayerLeft: true })
            AddUpdateMail(mail, true);
    }
}
