/*
 * Keeps the state for switching a character's AI: a name with its parameters, a script object, and
 * separate clocks for the last update and the last switch.
 */
namespace Orvel;

public partial class PlayerAISwitcher(PlayerObj? owner = null)
{
    public bool bActive;
    public string sName = "";
    public FunctionParamSet? mFps;
    public PlayerObj? mPlayer;
    public float fUpdateInterval;
    public float fTimeSinceLastUpdate;
    public float fTimeSinceLastAISwitch;
    public ScriptObject? so;

    public void Start(string name, FunctionParamSet? fps) { }
    public void DoUpdate(float dt) { }
    public void Release() { }
}
