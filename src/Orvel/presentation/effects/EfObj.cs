namespace Orvel;

/// <summary>
/// The root component of an effect. Runs the parts below it at one speed, and makes its node inactive when its life is
/// over. The effect can then be started again.
/// </summary>
public class EfObj : Component
{
    /// <summary>
    /// For tools that play effects inside the game: if set, act effects keep the rotation that the tool gave them.
    /// </summary>
    public static bool bIsPlayingInEditorScene;

    public string sDesc = "";

    /// <summary>How long the effect lives, in seconds of its own clock.</summary>
    public float fLifeSpan = 1;

    /// <summary>The text by which the owner finds or stops the effect.</summary>
    public string sEffTag = "";
    public bool bDeactivateMeshByAlpha;
    public bool bUseMirror;

    /// <summary>For tools: the frame of its act at which the effect begins.</summary>
    public float fDelayFrameHint;

    /// <summary>Factor on the speed of the effect's clock.</summary>
    public float fTimeScaleSelf = 1;
    public Animator? antMain;

    [NotData]
    public float fTimeEllaps;

    /// <summary>For tools: whether the effect follows the tag point that <see cref="sBindHint"/> names.</summary>
    public bool bBindEnableHint;
    public string sBindHint = "";

    /// <summary>
    /// The number by which <see cref="BattlePubEffectContainer.FindEfObjByIDGen"/> finds the effect. Only public
    /// effects get one.
    /// </summary>
    [NotData]
    public int nIDGen;

    /// <summary>
    /// The <see cref="PlayerEffectMgr"/> that started the effect; null if there is none. In the effect viewer, this may
    /// be the model instead.
    /// </summary>
    [NotData]
    public Component? oOwnerObject;

    [NotData]
    public Vector3 vOriScale = Vector3.One;
    public eTimeUpdateMode mUpdateMode = eTimeUpdateMode.manual;
    public CBGetTimeScale? mcbGetTimeScale;

    readonly List<ClipState> lstChildAnimationState = [];

    /// <summary>The node that the effect follows, which need not be its parent; null if there is none.</summary>
    Node? carrier;
    Vector3 fromCarrier;

    static EfObj() => StaticState.Register(() => bIsPlayingInEditorScene = false);

    /// <summary>False once the effect has been reused.</summary>
    protected bool IsFirstUse { get; private set; } = true;

    /// <summary>The node's name when the effect first ran. Owners look for an effect to reuse by this name.</summary>
    public string _GameObjectNameCached { get; set; } = "";
    public ClipPlayer[] arChildAnimation { get; private set; } = [];
    public Particles[] arPS { get; private set; } = [];
    public Animator[] arAnt { get; private set; } = [];
    public EfSubTimingBase[] arSubTiming { get; private set; } = [];
    public eTimeUpdateMode UpdateMode
    {
        get => mUpdateMode;
        set => mUpdateMode = value;
    }

    protected override void OnCreated()
    {
        vOriScale = Node.LocalScale;
        _ReInitSubComponentCache();
    }

    protected override void OnRenewed()
    {
        IsFirstUse = false;
        vOriScale = Node.LocalScale;
        fTimeEllaps = 0;
        nIDGen = 0;
        oOwnerObject = null;
        mcbGetTimeScale = null;
        carrier = null;
        if (HasAll(arPS) && HasAll(arAnt) && HasAll(arChildAnimation) && HasAll(arSubTiming))
            TakeClipStates();
        else
            _ReInitSubComponentCache();
    }

    static bool HasAll(Component[] parts)
    {
        foreach (var part in parts)
            if (!part.IsAlive())
                return false;
        return true;
    }

    protected override void OnFirstStep()
    {
        if (bDeactivateMeshByAlpha && Node.Get<EfAutoEnableFromAlpha>() == null)
            Node.Add<EfAutoEnableFromAlpha>();
        if (!IsFirstUse)
            return;

        _GameObjectNameCached = Node.Name;
        fTimeEllaps = 0;
    }

    protected override void OnStep()
    {
        if (mUpdateMode != eTimeUpdateMode.component)
            return;

        _EffectUpdate(Clock.Delta, 1);
        if (IsEnded())
            Node.Active = false;
    }

    protected override void OnLateStep()
    {
        if (carrier.IsAlive())
            Node.Position = carrier.Position + fromCarrier;
    }

    /// <summary>
    /// Puts the effect at an offset from a node, and has it move with that node if <paramref name="follow"/> is set.
    /// </summary>
    internal void PlaceAt(Node point, Vector3 offset, bool follow)
    {
        Node.Position = point.Position + offset;
        carrier = follow ? point : null;
        fromCarrier = offset;
    }

    /// <summary>Finds the parts that the clock drives; needed again only when parts have been added.</summary>
    public virtual void _ReInitSubComponentCache()
    {
        arChildAnimation = AllBelow<ClipPlayer>();
        arPS = AllBelow<Particles>();
        arAnt = AllBelow<Animator>();
        arSubTiming = AllBelow<EfSubTimingBase>();
        TakeClipStates();
    }

    void TakeClipStates()
    {
        if (arChildAnimation.Length == 0)
            return;

        lstChildAnimationState.Clear();
        foreach (var player in arChildAnimation)
            for (int i = 0; i < player.Count; i++)
            {
                var state = player.At(i);
                if (!state.On)
                    continue;

                state.Speed = 0; // the effect's clock sets their time
                lstChildAnimationState.Add(state);
            }
    }

    T[] AllBelow<T>()
        where T : class
    {
        var found = new List<T>();
        Node.AllBelow(found, true);
        return [.. found];
    }

    /// <summary>Shows the effect from its beginning.</summary>
    public virtual void EffectStart()
    {
        Node.Active = true;
        fTimeEllaps = 0;
        foreach (var system in arPS)
            if (system.IsAlive())
                Restart(system, false);
        foreach (var player in arChildAnimation)
            if (player.IsAlive())
                player.Rewind();
        foreach (var animator in arAnt)
            if (animator.IsAlive())
                Restart(animator);
        foreach (var part in arSubTiming)
            if (part.IsAlive())
                Try(part, 0, static (part, time) => part.TimeAssign(time));
    }

    /// <summary>Calls a method of a part. After an exception, the part is inactive and the effect goes on.</summary>
    static void Try(EfSubTimingBase part, float time, Action<EfSubTimingBase, float> call)
    {
        try
        {
            call(part, time);
        }
        catch (Exception e)
        {
            part.Active = false;
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"{GameUtils.GetComponentPathFromRoot(part)} goes off: {e}");
        }
    }

    static void Restart(Particles system, bool children)
    {
        system.Time = 0;
        system.Simulate(0, children, true);
        system.Play(children);
    }

    static void Restart(Animator animator)
    {
        animator.RootMotion = false;
        if (animator.IsLive && animator.States != null)
            animator.Restart();
    }

    /// <summary>Takes one part back to its beginning, whatever kind it is.</summary>
    public static void RestartComponent(Component? comp)
    {
        if (!comp.IsAlive())
            return;

        switch (comp)
        {
            case Particles system:
                Restart(system, true);
                break;
            case ClipPlayer player:
                player.Rewind();
                break;
            case Animator animator:
                Restart(animator);
                break;
            case EfSubTimingBase part:
                part.TimeAssign(0);
                break;
        }
    }

    /// <summary>
    /// Steps the effect, and makes its node inactive when its time is over. Does nothing unless
    /// <see cref="mUpdateMode"/> is "manual". The owner calls it once a frame.
    /// </summary>
    public void EffectUpdateManual(float fDeltaRealTime, float fTimeScale)
    {
        if (mUpdateMode != eTimeUpdateMode.manual)
            return;

        _EffectUpdate(fDeltaRealTime, fTimeScale);
        if (IsEnded())
            Node.Active = false;
    }

    /// <summary>
    /// Advances the effect's clock and its parts. Particles and animators stay on the engine's clock and only get the
    /// effect's speed.
    /// </summary>
    public virtual void _EffectUpdate(float fDeltaRealTime, float fTimeScale)
    {
        float delta = fDeltaRealTime * fTimeScale * fTimeScaleSelf;
        float speed = MathF.Max(fTimeScaleSelf * fTimeScale, 0);
        fTimeEllaps += delta;
        for (int i = 0; i < lstChildAnimationState.Count; i++)
        {
            var state = lstChildAnimationState[i];
            if (!state.On)
                continue;

            state.Speed = 0;
            state.Time += delta;
        }
        foreach (var system in arPS)
            if (system.IsAlive())
                system.Speed = speed;
        foreach (var animator in arAnt)
            if (animator.IsAlive() && animator.IsLive)
                animator.Speed = speed;
        foreach (var part in arSubTiming)
            if (part.IsAlive() && part.IsLive)
                Try(part, delta, static (part, time) => part.TimeForward(time));
    }

    public bool IsEnded() => fLifeSpan < fTimeEllaps;

    public float GetTimeScale() => mcbGetTimeScale?.Invoke() ?? 1;

    public virtual void SetScale(float fScale) => Node.LocalScale = vOriScale * fScale;

    public virtual void SetScaleV(Vector3 vScale) => Node.LocalScale = vOriScale * vScale;

    public void AutoTurnToFace(float nFace) => Node.Euler = new(0, nFace, 0);

    public void BindToTagPoint(ModelTagPoint? tagp)
    {
        if (!tagp.IsAlive())
            return;

        Node.Position = tagp.Node.Position;
        if (tagp.trLookAt.IsAlive())
            Node.LookAt(tagp.trLookAt.Position);
        else
            Node.Rotation = tagp.Node.Rotation;
    }

    public void DelayAndDeactivate(float fDelay)
    {
        if (Node.IsLive)
            Run(GoOff(fDelay));
    }

    IEnumerator<Wait> GoOff(float delay)
    {
        yield return Wait.Seconds(delay);
        Node.Active = false;
    }

    /// <summary>Stretches the effect from one point of the world to another.</summary>
    public void DoLink(Vector3 vFrom, Vector3 vTo, bool bSyncScaleAxis)
    {
        Node.Position = vFrom;
        Node.LookAt(vTo);
        float length = Vector3.Distance(vFrom, vTo);
        Node.LocalScale = bSyncScaleAxis ? new(length) : Node.LocalScale with { Z = length };
    }
}
