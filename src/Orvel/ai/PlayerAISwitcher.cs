namespace Orvel;

public partial class PlayerAISwitcher
{
    public bool bActive;
    public string sName = "";
    public FunctionParamSet? mFps;
    public PlayerObj? mPlayer;
    public float fUpdateInterval;
    public float fTimeSinceLastUpdate;
    public float fTimeSinceLastAISwitch;
    public ScriptObject? so;
}
