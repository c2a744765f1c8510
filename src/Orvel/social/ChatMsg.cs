/*
 * Carries one message's values, and takes its channel from ArgA of the source event, or 0 without
 * an event.
 */
namespace Orvel;

/// <summary>One received chat line.</summary>
public partial class ChatMsg
{
    public Entity.Event? src;
    public long lSender;
    public string sSenderName = "";
    public string sText = "";
    public float fAudioLen;
    public string sAudioID = "";
    public int nEmoji;

    public int Channel => src?.ArgA ?? 0;
}
