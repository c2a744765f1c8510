namespace Orvel;

public partial class ChatMsg
{
    public Entity.Event? src;
    public long lSender;
    public string sSenderName = "";
    public string sText = "";
    public float fAudioLen;
    public string sAudioID = "";
    public int nEmoji;
}
