namespace Orvel;

/// <summary>
/// Plays one <see cref="PlayerActConf"/> for one <see cref="PlayerState"/> of a character: it moves the frame on, sets
/// off the act's events, and tells the state when the act is over. An act has 50 frames a second.
/// </summary>
public sealed partial class PlayerActTimeLine(PlayerState owner)
{
    /// <summary>A hit that this run of the act landed: on whom, and at which frame.</summary>
    public readonly record struct HitHistory(long pid, float frame);

    /// <summary>
    /// Start speeds up to this are ignored. It is compared with the squared speed, and with the degrees a second of a
    /// spin.
    /// </summary>
    const float LeastSpeed = 0.0001f;
    const float LeastFreezeFrames = 0.01f;
    const float MaxStateTimeScale = 5;

    static readonly PlayerActConf NoAct = new();

    /// <summary>
    /// What the run was started with. It names the act that was asked for, also when a fallback is played.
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

    /// <summary>Seconds into <see cref="mScriptMotion"/> up to which the character has been moved.</summary>
    public float fLastScriptMotionTime;

    /// <summary>Seconds into <see cref="mScriptMotion"/> up to which the next step moves the character.</summary>
    public float fCurScriptMotionTime;

    /// <summary>Factor on the speed of every act of this state. It stays from one run to the next.</summary>
    public float fStateTimeScale = 1;
    public readonly PlayerState mOwnerState = owner;

    /// <summary>The act being played; null when the state has none.</summary>
    public PlayerActConf? mConf;

    /// <summary>The input of a state switch was seen in this run; it then counts for all switches of the act.</summary>
    public bool bStateSwitchInputSucc;

    /// <summary>
    /// A random number from 0 to 1, picked at each start. It decides about clips whose condition is "Random".
    /// </summary>
    public float fRandom;

    /// <summary>The hits that this run has landed, for state switches that wait for one.</summary>
    public readonly List<HitHistory> lstHitHist = [];

    readonly PlayerObj mPlayer = owner.mPlayer;
    readonly PlayerStateMgr mStateMgr = owner.mOwner;

    /// <summary>
    /// Events before this frame do not fire again: the sub-act before ran beyond its end, and has fired them.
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

    /// <summary>Begins a run. False when the character has neither that act nor the state's own.</summary>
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
    /// Advances the act by this many seconds of the character's own time; only its state calls this. False when there
    /// is no act, when the state was left or a state switch leads to another act, or when the act has no sub-act.
    /// </summary>
    public bool UpdateFrame(float fDeltaTime)
    {
        int exitsBefore = exits;
        Flags.freemove = Flags.moving = false;
        Flags.mHitBoxOverride = null;

        fLastFrame = fCurFrame;
        float frames = PlayerDef.PLAYER_ANM_FPS * fDeltaTime * fStateTimeScale * _SkillSpeed() * GetActConfTimeScale();
        fCurFrame += frames * _HurtSlow();
        // A hurt sub-act may run faster, but beyond its end the step goes only as far as at normal speed.
        if (GetSubActConf() is { bHurtSlow: true } hurt)
            fCurFrame = MathF.Min(fCurFrame, MathF.Max(fLastFrame, hurt.fEndFrame) + frames);

        // Even without an act: the attack boxes of the one before must be switched off.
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

        // The effects of this act, even if the state switch has just started a skill.
        _ProcEffect(act, step);
        if (exits != exitsBefore)
            return false;

        _ProcHideBodyAndPart();
        _ProcActExtraStatus();
        if (GetSubActConf() is not { } sub)
            return false;

        if (_CheckSubActEnd(sub))
            _EndSubAct(sub);
        else
            _UpdateSubAnm(sub, fDeltaTime);
        return true;
    }

    /// <summary>
    /// The speed that stretches a hurt sub-act over the frames for which the hit freezes the character.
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

    /// <summary>Plays the act from its first sub-act again; the hits and the input of this run stay.</summary>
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

    /// <summary>The script call that decides about hits at this frame; null for none.</summary>
    public PlayerActBehitOverride? GetBehitOverride() => Step.First(Act.arBehitOverride);

    /// <summary>How the character can be steered at this frame; null when it cannot.</summary>
    public PlayerActFreeMove? GetCurFreeMove() => Step.First(Act.arFreeMove);
}
