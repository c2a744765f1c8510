namespace Orvel;

public partial class PlayerAI : Component
{
    public PlayerObj? mPlayer;
    public AIParam? mParam;
    public AIActionQueue? mActionQueue;
    public string sAIName = "";
    public string mAIOutput = "";
    public List<PlayerAI.StateCallAndName> lstFuncs = [];
    public float fUpdateInterval;
    public float fTimeEllaps;
    public float fTimeEllapsSinceLastUpdate;
    public float fIdleTime;
    public bool bAIInitOK;

    public partial struct StateCallAndName
    {
        public string? name;
    }
}
