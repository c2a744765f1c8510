namespace Orvel;

/// <summary>
/// Plays one <see cref="PlayerActConf"/> for one <see cref="PlayerState"/> of a character: advances the frame, fires
/// the act's events, and notifies the state when the act is over. An act has 50 frames a second.
/// </summary>
public sealed partial class PlayerActTimeLine(PlayerState owner)
{
    /// <summary>A hit that the character landed during this run of the act: on whom, and at which frame.</summary>
    public readonly record struct HitHistory(long pid, float frame);

    /// <summary>
    /// Start speeds up to this are ignored. This is compared with the square of a velocity in metres a second, and with
    /// a spin in degrees a second.
    /// </summary>
    const float LeastSpeed = 0.0001f;
    const float LeastFreezeFrames = 0.01f;
    const float MaxStateTimeScale = 5;

    static readonly PlayerActConf NoAct = new();

    /// <summary>
    /// The parameters with which the run was started. They name the act that was asked for, even if the state's first
    /// act plays in its place.
    /// </summary>
    public PlayerStateStartParam mStartParam;

    /// <summary>The act frame at which the current step began.</summary>
    public float fLastFrame;

    /// <summary>The act frame at which the current step ends.</summary>
    public float fCurFrame;

    /// <summary>Which of <see cref="PlayerActConf.arSubAct"/> is being played.</summary>
    public int nSubActIndex;

    /// <summary>The motion of <see cref="StartScriptMotion"/>; null when none runs.</summary>
    public PlayerStateActMotion? mScriptMotion;

    /// <summary>
    /// The time in <see cref="mScriptMotion"/>, in seconds, up to which the character has been moved.
    /// </summary>
    public float fLastScriptMotionTime;

    /// <summary>
    /// The time in <see cref="mScriptMotion"/>, in seconds, up to which the next step moves the character.
    /// </summary>
    public float fCurScriptMotionTime;

    /// <summary>Factor on the speed of every act of this state. It stays from one run to the next.</summary>
    public float fStateTimeScale = 1;
    public readonly PlayerState mOwnerState = owner;

    /// <summary>The act that was started last; null if the state had none to play.</summary>
    public PlayerActConf? mConf;

    /// <summary>
    /// Whether the input of any state switch was met in this run. From then on, it counts as met for all switches of
    /// the act.
    /// </summary>
    public bool bStateSwitchInputSucc;

    /// <summary>
    /// A random number from 0 to 1, picked at each start. It decides about clips whose condition is "Random".
    /// </summary>
    public float fRandom;

    /// <summary>The hits that the character has landed during this run, for state switches that wait for one.</summary>
    public readonly List<HitHistory> lstHitHist = [];

    readonly PlayerObj mPlayer = owner.mPlayer;
    readonly PlayerStateMgr mStateMgr = owner.mOwner;

    /// <summary>
    /// For events, no step begins before this act frame. The last step of a sub-act can run into the next sub-act and
    /// fire events there. They must not fire again when the next sub-act is played.
    /// </summary>
    float firedFrame;

    /// <summary>How often the state has been left. If that changes during a step, the step's act is over.</summary>
    int exits;

    /// <summary>
    /// The current act; an empty one if there is none. An event can start another act on this time line, so each kind
    /// of event has to read this again.
    /// </summary>
    PlayerActConf Act => mConf ?? NoAct;
    PlayerStateMgrBattleAttr Flags => mStateMgr.mStateMgrBattleAttr;

    FrameStep Step => new(MathF.Max(fLastFrame, firedFrame), fCurFrame);

    public SkillItem? SkillItem => mStartParam.skit;

    /// <summary>
    /// Starts the act that the parameters name or, if the character lacks it, the first act of the state. Returns false
    /// if there is neither.
    /// </summary>
    public bool Start(PlayerStateStartParam pssp)
    {
        mStartParam = pssp;
        bStateSwitchInputSucc = false;
        mConf = _FindAct(pssp.nStateParam) ?? _FindAct(pssp.nState * ActIds.ActsPerState);
        lstHitHist.Clear();
        fRandom = Rng.Value;
        if (mConf == null)
        {
            fLastFrame = fCurFrame = 0;
            return false;
        }
        if (mPlayer.mCharCtrl is { } body)
        {
            if (pssp.vSpeed.LengthSquared() > LeastSpeed)
                body.AddVelocity(pssp.vSpeed);
            if (MathF.Abs(pssp.fRotateSpeed) > LeastSpeed)
                body.fRotateSpeed = pssp.fRotateSpeed;
        }
        _StartSubAnm(pssp.nStartSubAct);
        _ProcHideBodyAndPart();
        _ProcActExtraStatus();
        return true;
    }

    PlayerActConf? _FindAct(int id) =>
        mStateMgr.mActConfGroupWeapon?.GetActConf(id)
        ?? mStateMgr.mActConfGroupRole?.GetActConf(id)
        ?? mStateMgr.mActConfGroupBase?.GetActConf(id);

    /// <summary>
    /// Advances the act by this many seconds of the character's own time; only its state calls this. Returns false if
    /// the step ended early, for instance because the state was left.
    /// </summary>
    public bool UpdateFrame(float fDeltaTime)
    {
        int exitsBefore = exits;
        Flags.freemove = Flags.moving = false;
        Flags.mHitBoxOverride = null;

        fLastFrame = fCurFrame;
        float frames = PlayerDef.PLAYER_ANM_FPS * fDeltaTime * fStateTimeScale * _SkillSpeed() * GetActConfTimeScale();
        fCurFrame += frames * _HurtSlow();
        // A short freeze makes a hurt sub-act run faster than normal. That must not carry the step far into the next
        // sub-act: it may pass the end by no more frames than a step has at normal speed.
        if (GetSubActConf() is { bHurtSlow: true } hurt)
            fCurFrame = MathF.Min(fCurFrame, MathF.Max(fLastFrame, hurt.fEndFrame) + frames);

        // Also done without an act, to switch off the attack boxes of the previous one.
        _ProcAttackBox();
        if (mConf == null)
            return false;
        _ProcFreeMove(fDeltaTime);
        _ProcTargetSelect();
        _ProcScriptCall();
        if (exits != exitsBefore)
            return false;

        _ProcShoot();
        _ProcAurora();
        _ProcForceField();
        _ProcTurn(fDeltaTime);
        _ProcUstate();
        _ProcSkillUstate();
        _ProcHitBoxOverride();
        bool isOver = exits != exitsBefore;
        var act = Act;
        var step = Step;
        if (isOver || _ProcStateSwitch())
            return false;

        // Plays the effects of the act that was stepped, even if the state switch has just started a skill.
        _ProcEffect(act, step);
        if (exits != exitsBefore)
            return false;

        _ProcHideBodyAndPart();
        _ProcActExtraStatus();
        if (GetSubActConf() is not { } sub)
            return false;

        bool ends = _CheckSubActEnd(sub);
        if (!ends || _HasMissedTeleport(sub))
            _UpdateSubAnm(sub, fDeltaTime);
        if (ends)
            _EndSubAct(sub);
        return true;
    }

    /// <summary>
    /// The speed at which a hurt sub-act lasts as long as the hit freezes the character; 1 for other sub-acts.
    /// </summary>
    float _HurtSlow() =>
        GetSubActConf() is { bHurtSlow: true } sub
            ? (sub.fEndFrame - sub.fStartFrame) / MathF.Max(mStartParam.fHurtFreezeFrame, LeastFreezeFrames)
            : 1;

    /// <summary>The speed that ustates give to the skills of the act's slot.</summary>
    float _SkillSpeed()
    {
        int slot = Act.nSkillChain;
        if (slot <= 0 || !PlayerDef.IsAttackState((int)mOwnerState.eState) || mPlayer.mUstateMgr is not { } ustates)
            return 1;

        return slot < ustates.mUstateAttr.arSkc.Length ? ustates.mUstateAttr.arSkc[slot].fSkillSpeed : 1;
    }

    /// <summary>
    /// Restarts the act at its first sub-act. The hits and the input that this run has noted are kept.
    /// </summary>
    public bool ForceStart()
    {
        _StartSubAnm(0);
        return true;
    }

    /// <summary>Jumps into a sub-act, at that frame of the act.</summary>
    public void SetSubActState(int nSubIdx, float fFrame)
    {
        _StartSubAnm(nSubIdx);
        fLastFrame = fCurFrame = firedFrame = fFrame;
        if (GetSubActConf() is { } sub)
            _UpdateSubAnm(sub, 0);
    }

    public void NotifyHit(PlayerHitResult result)
    {
        if (result.plTarget is { } target)
            lstHitHist.Add(new(target.GetID(), fCurFrame));
    }

    /// <summary>Adds the push of a hit to the character's velocity; the frames are not used.</summary>
    public void SetHitSlip(Vector3 vPushDelta, float fTotalFrame) => mPlayer.AddVelocity(vPushDelta);

    public void SetStateTimeScale(float f) => fStateTimeScale = Math.Clamp(f, 0, MaxStateTimeScale);

    public PlayerSubActConf? GetSubActConf() =>
        (uint)nSubActIndex < (uint)Act.arSubAct.Length ? Act.arSubAct[nSubActIndex] : null;

    public PlayerActConf? GetActConf() => mConf;

    /// <summary>The act's own speed; 1 without an act.</summary>
    public float GetActConfTimeScale() => mConf?.fActSpeed ?? 1;

    /// <summary>The script call that can change a hit on the character at this frame; null for none.</summary>
    public PlayerActBehitOverride? GetBehitOverride() => Step.First(Act.arBehitOverride);

    /// <summary>How the act lets the character be steered at this frame; null if it does not.</summary>
    public PlayerActFreeMove? GetCurFreeMove() => Step.First(Act.arFreeMove);
}
