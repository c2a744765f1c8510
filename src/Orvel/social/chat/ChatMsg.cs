namespace Orvel;

/// <summary>One line of chat. Who sent it stands only in its text, so the server has to vouch for that.</summary>
public sealed class ChatMsg
{
    public Entity.Event src;
    public long lSender;
    public string sSenderName;
    public string sText;
    public float fAudioLen;
    public string sAudioID;
    public int nEmoji;

    public ChatMsg(Entity.Event evt)
    {
        src = evt;
        var text = new FunctionParamSet(evt.ArgStr);
        lSender = text.SafeL("sid", 0);
        sSenderName = GetEventArg(0)?.Info ?? "";
        sText = text.GetS("text");
        fAudioLen = text.SafeF("alen", 0);
        sAudioID = text.GetS("aid");
        nEmoji = text.SafeI("emoji", 0);
        if (
            HasItem
            && ScriptMgr.Instance.ScriptStaticCall(
                "ChatUtils.ItemGainText",
                ScriptUtils.GetParams1(this),
                out object? gained
            )
            && gained != null
        )
            sText = gained.ToString()!;
        sText = WordFilterMgr.Instance.Filt(sText);
    }

    public int Channel => src.ArgA;
    public int ContentType => src.ArgB;
    public long lDest => src.Arg64;
    public bool HasAudio => sAudioID != "";
    public bool HasItem => src.Args.Count > 1;

    /// <summary>The one whom the player talks to here.</summary>
    public long GetOtherUserID => lSender != UserFunc.CurUserID ? lSender : lDest;

    public Entity.EventArg? GetEventArg(int i) => src.Args.ElementAtOrDefault(i);
}
