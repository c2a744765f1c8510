namespace Orvel;

/// <summary>
/// One line of chat. The sender's id is read from the text of the event, so the server has to make sure that it is
/// true.
/// </summary>
public sealed class ChatMsg
{
    public Entity.Event src;
    public long lSender;
    public string sSenderName;
    public string sText;

    /// <summary>Length of a spoken message in seconds; 0 for any other.</summary>
    public float fAudioLen;
    public string sAudioID;

    /// <summary>Number of the emoji, from 1; 0 for none.</summary>
    public int nEmoji;

    public ChatMsg(Entity.Event evt)
    {
        src = evt;
        var text = new FunctionParamSet(evt.ArgStr);
        lSender = text.SafeL("sid", 0);
        sSenderName = ColorTags.Remove(GetEventArg(0)?.Info ?? "");
        fAudioLen = text.SafeF("alen", 0);
        sAudioID = AsWritten(text, "aid");
        nEmoji = text.SafeI("emoji", 0);

        sText = AsWritten(text, "text");
        if (Channel is not (ChatDef.SystemChannel or CHAT_CHANNEL_SYSTEMPOPUP))
            sText = ColorTags.Remove(sText);
        if (HasItem)
            sText = ItemGainText() ?? sText;
        sText = WordFilterMgr.Instance.Filt(sText);
    }

    public int Channel => src.ArgA;
    public int ContentType => src.ArgB;

    /// <summary>The user to whom a private line goes; 0 for a public one.</summary>
    public long lDest => src.Arg64;
    public bool HasAudio => sAudioID != "";
    public bool HasItem => src.Args.Count > 1;

    /// <summary>The sender, or the receiver when the player sent the line himself.</summary>
    public long GetOtherUserID => lSender != UserFunc.CurUserID ? lSender : lDest;

    public Entity.EventArg? GetEventArg(int i) => src.Args.ElementAtOrDefault(i);

    /// <summary>
    /// The text of a parameter. It is not taken from the <see cref="FunctionParamSet"/>, which reads "5f" and "007i" as
    /// numbers, and would give back "5" and "7".
    /// </summary>
    string AsWritten(FunctionParamSet parsed, string name)
    {
        string start = name + "=";
        string? pair = Array.Find(src.ArgStr.Split(';'), pair => pair.StartsWith(start, StringComparison.Ordinal));
        return pair?[start.Length..] ?? parsed.GetS(name);
    }

    /// <summary>The text that the scripts give to a message about items; null if they give none.</summary>
    string? ItemGainText()
    {
        ScriptMgr.Instance.ScriptStaticCall("ChatUtils.ItemGainText", ScriptUtils.GetParams1(this), out object? words);
        return words?.ToString();
    }
}
