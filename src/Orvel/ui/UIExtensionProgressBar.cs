/*
 * Keeps a slider together with its round number, speed range and event names. The names start
 * empty, and the slider and script node start null.
 */
namespace Orvel;

public partial class UIExtensionProgressBar
{
    public Slider? pb;
    public UILuaNode? mNodeEvent;
    public string sPBRoundEndEvent = "";
    public string sPBEndEvent = "";
    public string PBUpdateEvent = "";
    public float fRef = 1f;
    public int nRound;
    public float fDes = 1f;
    public float fMinSpeed = 0.05f;
    public float fMaxSpeed = 1f;
    public float fInterval;
    public bool bIncrement = true;
    public bool bEnd;
}
