namespace Orvel;

/// <summary>
/// Passes scene events on to the mode's script objects, and runs the rules of the scene. An event arms the rules that
/// wait for it. An armed rule fires after its delay, and its action is then handled as a further event. Outside of
/// battles, armed rules do not fire by themselves.
/// </summary>
public sealed class SceneEventProc
{
    /// <summary>Carries out the actions of the rules that fire.</summary>
    public interface SceneEventOutput
    {
        void SceneEventOut(SceneEventConfItem item);
    }

    public enum eSceneEventRunStatus
    {
        none,
        wait,
        done,
    }

    public sealed class SceneEventRun(SceneEventConfItem conf)
    {
        public readonly SceneEventConfItem conf = conf;
        public eSceneEventRunStatus stat;

        /// <summary>Seconds until an armed rule fires.</summary>
        public float trigger_countdown;
    }

    /// <summary>The mode whose events are handled here. Its rules end when it is released.</summary>
    public GameMode? mMode;

    readonly Queue<BattleSceneEvent> qInputs = [];
    public List<SceneEventRun> lstEvRun { get; } = [];
    SceneEventOutput? mOutput;
    SceneEventConf.SceneEventConfForScene? mSceneEventCache;

    /// <summary>
    /// Whether the mode has been released, perhaps by a rule's script. The other rules must then not fire, because they
    /// would act on the next mode.
    /// </summary>
    bool IsOver => mMode is { IsReleased: true };

    /// <summary>Whether the scene has no rules.</summary>
    public bool IsEmpty => mSceneEventCache == null;

    /// <summary>
    /// Adds the rules of that scene. Rules that were added before stay, unless you call <see cref="Clear"/> first.
    /// </summary>
    public void DoInit(int nSceneIdx, SceneEventOutput output)
    {
        mSceneEventCache = SceneEventConf.Instance.GetByScene(nSceneIdx);
        if (mSceneEventCache == null)
            return;

        foreach (var rule in mSceneEventCache.events)
            lstEvRun.Add(new(rule));
        mOutput = output;
    }

    public void Clear()
    {
        mSceneEventCache = null;
        lstEvRun.Clear();
    }

    /// <summary>Discards the events that wait for the next step.</summary>
    internal void DropInputs() => qInputs.Clear();

    public void MsgInput(BattleSceneEvent req) => qInputs.Enqueue(req);

    public void OnUpdate(float delta)
    {
        // Events that a listener raises wait for the next step. Otherwise a listener that raises its own event again
        // would keep this loop running forever.
        for (int left = qInputs.Count; left > 0 && qInputs.TryDequeue(out var req); left--)
            _ProcInput(req);
        for (int i = 0; i < lstEvRun.Count; i++)
            if (lstEvRun[i].stat == eSceneEventRunStatus.wait)
                lstEvRun[i].trigger_countdown -= delta;
        if (mMode is Battle)
            for (int i = 0; i < lstEvRun.Count; i++)
                if (lstEvRun[i] is { stat: eSceneEventRunStatus.wait, trigger_countdown: <= 0 } run)
                    Fire(run);
        for (int i = lstEvRun.Count - 1; i >= 0; i--)
            if (lstEvRun[i].stat == eSceneEventRunStatus.done)
                lstEvRun.RemoveAt(i);
    }

    /// <summary>
    /// Notifies the mode's script objects, then fires every rule that waits for this event: without delay, and even if
    /// it has fired before.
    /// </summary>
    public void InvokeEventForce(BattleSceneEvent req)
    {
        mMode?.OnSceneEventTriggered(req.evt, req.arg_a);
        if (mSceneEventCache is not { } rules)
            return;

        for (int i = 0; i < rules.events.Count; i++)
            if (Matches(rules.events[i], req))
                _ProcOutput(rules.events[i]);
    }

    /// <summary>Arms the rule with this number. Unlike an event, this does not set the rule's delay.</summary>
    public void SyncEventActivate(int idx)
    {
        for (int i = 0; i < lstEvRun.Count; i++)
        {
            if (lstEvRun[i].conf.idx != idx)
                continue;

            lstEvRun[i].stat = eSceneEventRunStatus.wait;
            return;
        }
    }

    /// <summary>Fires a rule by its number, unless it has fired.</summary>
    public void SyncEventTrigger(int idx)
    {
        for (int i = 0; i < lstEvRun.Count; i++)
        {
            if (lstEvRun[i].conf.idx != idx || lstEvRun[i].stat == eSceneEventRunStatus.done)
                continue;

            Fire(lstEvRun[i]);
            return;
        }
    }

    void Fire(SceneEventRun run)
    {
        run.stat = eSceneEventRunStatus.done;
        _ProcOutput(run.conf);
    }

    void _ProcInput(BattleSceneEvent req)
    {
        if (IsOver)
            return;

        for (int i = 0; i < lstEvRun.Count; i++)
        {
            var run = lstEvRun[i];
            if (run.stat != eSceneEventRunStatus.none || !Matches(run.conf, req))
                continue;

            run.stat = eSceneEventRunStatus.wait;
            run.trigger_countdown = run.conf.delay * 0.001f;
        }
        mMode?.OnSceneEventTriggered(req.evt, req.arg_a);
    }

    void _ProcOutput(SceneEventConfItem rule)
    {
        if (mOutput == null || IsOver)
            return;

        mOutput.SceneEventOut(rule);
        _ProcInput(new(rule.action_type, rule.action_arg));
    }

    static bool Matches(SceneEventConfItem rule, BattleSceneEvent req) =>
        rule.event_type == req.evt && rule.event_arg == req.arg_a;
}
