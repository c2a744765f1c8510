namespace Orvel;

public partial class PlayerActTimeLine
{
    public PlayerStateStartParam? mStartParam;
    public float fLastFrame;
    public float fCurFrame;
    public int nSubActIndex;
    public PlayerStateActMotion? mScriptMotion;
    public float fStateTimeScale;
    public PlayerState? mOwnerState;
    public PlayerActConf? mConf;
    public bool bStateSwitchInputSucc;
    public float fRandom;
}
