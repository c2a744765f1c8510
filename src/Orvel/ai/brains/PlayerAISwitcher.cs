namespace Orvel;

/// <summary>
/// Runs a script that looks at a character every <see cref="fUpdateInterval"/> seconds and may give it another AI. The
/// static methods are for this script, and work on its character. The script waits while a stage or a ustate has given
/// the character an AI.
/// </summary>
public sealed class PlayerAISwitcher(PlayerObj? owner)
{
    /// <summary>The answer for a distance or a time that does not exist.</summary>
    const float Far = 999;

    /// <summary>
    /// The switcher whose script is being called. <see cref="Start"/> sets this, too, but does not reset it: it then
    /// stays set until the next script call of any switcher.
    /// </summary>
    static PlayerAISwitcher? _curSwitcher;

    static PlayerAISwitcher() => StaticState.Register(() => _curSwitcher = null);

    public bool bActive;
    public string sName = "";
    public FunctionParamSet? mFps;
    public readonly PlayerObj? mPlayer = owner;
    public float fUpdateInterval = 1;
    public float fTimeSinceLastUpdate = Far;
    public float fTimeSinceLastAISwitch;
    public ScriptObject? so;

    public void Start(string name, FunctionParamSet? fps)
    {
        sName = name;
        mFps = fps;
        _ReleaseSO();
        var made = new ScriptObject(name);
        if (!made.IsValid())
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"The script class \"{name}\" gives no switcher of AIs for {mPlayer}");
            return;
        }
        so = made;
        bActive = true;
        _curSwitcher = this;
        made.CallMember("OnCreate", ScriptUtils.GetParams1(fps));
    }

    public void DoUpdate(float dt)
    {
        if (!bActive || HasLentAI)
            return;

        fTimeSinceLastUpdate += dt;
        fTimeSinceLastAISwitch += dt;
        if (fTimeSinceLastUpdate < fUpdateInterval)
            return;

        fTimeSinceLastUpdate = 0;
        _UpdateLogic();
    }

    bool HasLentAI =>
        mPlayer?.GetAIName() is { Length: > 0 } leader
        && (leader == BLLInstruction_AIMove.WalkingAI || leader == mPlayer.mLentAI.ValueOr(""));

    void _UpdateLogic()
    {
        if (so is not { } supervisor)
            return;

        _curSwitcher = this;
        supervisor.CallMember("UpdateLogic", ScriptUtils.GetParams0());
        _curSwitcher = null;
    }

    public void Stop() => bActive = false;

    public void Release() => _ReleaseSO();

    void _ReleaseSO()
    {
        so?.Release();
        so = null;
    }

    public void StartAI(string name)
    {
        if (!mPlayer.IsAlive() || mPlayer.GetAIName() == name)
            return;

        fTimeSinceLastAISwitch = 0;
        mPlayer.StartAI(name);
    }

    static PlayerObj? Current => _curSwitcher?.mPlayer is { } player && player.IsAlive() ? player : null;

    public static PlayerObj? GetPlayer() => Current;

    public static Ustate? GetUstate(int id) => Current?.mUstateMgr?.Find(id);

    public static float GetFury() => Current?.mAttr?.fFury ?? 0;

    public static float GetHPR() => Current?.GetHPR() ?? 0;

    public static string GetCurAI() => Current?.GetAIName() ?? "";

    public static int GetPlayerState() => Current?.GetState() ?? 0;

    public static float GetLastAISwitchTime() => _curSwitcher?.fTimeSinceLastAISwitch ?? Far;

    public static void SwitchAI(string name) => _curSwitcher?.StartAI(name);

    /// <summary>The distance to the target on the ground.</summary>
    public static float GetTargetDistance()
    {
        if (Current is not { } player || player.mTargetMgr?.GetTarget() is not { } target)
            return Far;

        return player.GroundWayTo(target.GetPos()).Length();
    }

    public static void AddUstate(int id, float dur, float str, float overlap, object? caster, string? @params) =>
        Current?.mUstateMgr?.AddUstate(id, dur, str, overlap, caster, @params);
}
