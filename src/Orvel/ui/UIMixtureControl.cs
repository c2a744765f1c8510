namespace Orvel;

public partial class UIMixtureControl : Component
{
    public UITextLocalize? ltxt;
    public UIEffectObjSpawn? eff;
    public string sAudio = "";
    public string sprogressFullAudio = "";
    public float fAudioInterval = 0.1f;
    public UILuaNode? mNodeEvent;
    public string sPBRoundEndEvent = "";
    public string sPBEndEvent = "";
    public float fTimeEllaps;
    public float _fAudioTime;
    public float fTotalTime;
    public string sFormat = "";
    public int nDes;
    public float fDes;
    public int nCurValue;
    public float fCurValue;
    public int nRecRound;
    public int nEffCount;
    public string mTextBeforeTranslation = "";
}
