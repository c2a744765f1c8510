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

    public virtual void StartAI() { }
    public virtual void Release() => bAIInitOK = false;
    public virtual void DoUpdate(float delta) { }
    public virtual void OnBeHit(PlayerHitResult hit_result) { }
    public virtual void OnPlayerStateChange(int st_old, int st_new) { }
    public static PlayerAI? StartBuiltInAI(PlayerObj pl, AIParam aip) => null;
}
