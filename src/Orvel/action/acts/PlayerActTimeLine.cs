namespace Orvel;

/// <summary>Plays one act for one state of a character: it moves the frame on, lets happen what the act has at each frame, and says when the act is over.</summary>
public sealed partial class PlayerActTimeLine(PlayerState owner)
{
    /// <summary>A hit that this run of the act landed: on whom, and at which frame.</summary>
    public readonly record struct HitHistory(long pid, float frame);

    static readonly PlayerActConf NoAct = new();

    /// <summary>With the act that was asked for, also when another one is played.</summary>
    public PlayerStateStartParam mStartParam;

    /// <summary>The window of the current step.</summary>
    public float fLastFrame;
    public float fCurFrame;
    public int nSubActIndex;
    public PlayerStateActMotion? mScriptMotion;

    /// <summary>In seconds.</summary>
    public float fLastScriptMotionTime;
    public float fCurScriptMotionTime;

    /// <summary>Stays from one run to the next.</summary>
    public float fStateTimeScale = 1;
    public readonly PlayerState mOwnerState = owner;
    public PlayerActConf? mConf;

    /// <summary>Once met, the input counts for every way out of the act until it ends.</summary>
    public bool bStateSwitchInputSucc;

    /// <summary>Chooses among the animations of this run.</summary>
    public float fRandom;
    public readonly List<HitHistory> lstHitHist = [];

    readonly PlayerObj mPlayer = owner.mPlayer;
    readonly PlayerStateMgr mStateMgr = owner.mOwner;

    /// <summary>An event can start another act on this very timeline, so whoever looks for events asks again.</summary>
    PlayerActConf Act => mConf ?? NoAct;
    PlayerStateMgrBattleAttr Flags => mStateMgr.mStateMgrBattleAttr;

    public SkillItem? SkillItem => mStartParam.skit;

    /// <summary>False when there is no act for the state.</summary>
    public bool Start(PlayerStateStartParam pssp)
    {
        mStartParam = pssp;
        bStateSwitchInputSucc = false;
        mConf = _FindAct(pssp.nStateParam) ?? _FindAct(pssp.nState * 10);
        lstHitHist.Clear();
        fRandom = Rng.Value;
        if (mConf == null)
        {
            fLastFrame = fCurFrame = 0;
            return false;
        }
        if (mPlayer.mCharCtrl is { } body)
        {
            if (pssp.vSpeed.LengthSquared() > 0.0001f)
                body.AddVelocity(pssp.vSpeed);
            if (MathF.Abs(pssp.fRotateSpeed) > 0.0001f)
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

    /// <summary>One step. False when there is no act, when the act was left, or when none of its parts is left.</summary>
    public bool UpdateFrame(float fDeltaTime)
    {
        Flags.freemove = Flags.moving = false;
        Flags.mHitBoxOverride = null;

        fLastFrame = fCurFrame;
        fCurFrame +=
            _SkillSpeed()
            * GetActConfTimeScale()
            * _HurtSlow()
            * (PlayerDef.PLAYER_ANM_FPS * fDeltaTime * fStateTimeScale);
        if (mConf == null)
            return false;

        _ProcAttackBox();
        _ProcFreeMove(fDeltaTime);
        _ProcTargetSelect();
        _ProcScriptCall();
        _ProcShoot();
        _ProcAurora();
        _ProcForceField();
        _ProcTurn(fDeltaTime);
        _ProcUstate();
        _ProcSkillUstate();
        _ProcHitBoxOverride();
        if (_ProcStateSwitch())
            return false;

        _ProcEffect();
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

    /// <summary>Stretches the part over the frames for which a hit freezes the character.</summary>
    float _HurtSlow() =>
        GetSubActConf() is { bHurtSlow: true } sub
            ? (sub.fEndFrame - sub.fStartFrame) / MathF.Max(mStartParam.fHurtFreezeFrame, 0.01f)
            : 1;

    float _SkillSpeed()
    {
        int slot = Act.nSkillChain;
        if (slot <= 0 || !PlayerDef.IsAttackState((int)mOwnerState.eState) || mPlayer.mUstateMgr is not { } ustates)
            return 1;

        return slot < ustates.mUstateAttr.arSkc.Length ? ustates.mUstateAttr.arSkc[slot].fSkillSpeed : 1;
    }

    // Each kind of event has its own idea of when its frame or span is due.

    /// <summary>After the last step, up to this one.</summary>
    bool Reached(float frame) => fLastFrame < frame && frame <= fCurFrame;

    /// <summary>From the last step on, before this one.</summary>
    bool Passed(float frame) => fLastFrame <= frame && frame < fCurFrame;

    bool Inside(float start, float end) => start <= fCurFrame && fCurFrame < end;

    bool Within(float start, float end) => start <= fCurFrame && fCurFrame <= end;

    /// <summary>Also a span that lies as a whole between two steps.</summary>
    bool Touched(float start, float end) => Touched(start, end, fLastFrame, fCurFrame);

    internal static bool Touched(float start, float end, float last, float cur) =>
        start <= cur && (cur < end || last < start);

    /// <summary>From the first part again; the hits and the input of this run stay.</summary>
    public bool ForceStart()
    {
        _StartSubAnm(0);
        return true;
    }

    public void SetSubActState(int nSubIdx, float fFrame)
    {
        _StartSubAnm(nSubIdx);
        fLastFrame = fCurFrame = fFrame;
        if (GetSubActConf() is { } sub)
            _UpdateSubAnm(sub, 0);
    }

    public void NotifyHit(PlayerHitResult result)
    {
        if (result.plTarget is { } target)
            lstHitHist.Add(new(target.GetID(), fCurFrame));
    }

    public void SetHitSlip(Vector3 vPushDelta, float fTotalFrame) => mPlayer.AddVelocity(vPushDelta);

    public void SetStateTimeScale(float f) => fStateTimeScale = Math.Clamp(f, 0, 5);

    public PlayerSubActConf? GetSubActConf() =>
        (uint)nSubActIndex < (uint)Act.arSubAct.Length ? Act.arSubAct[nSubActIndex] : null;

    public PlayerActConf? GetActConf() => mConf;

    public float GetActConfTimeScale() => mConf?.fActSpeed ?? 1;

    public PlayerActBehitOverride? GetBehitOverride()
    {
        foreach (var over in Act.arBehitOverride)
            if (Touched(over.fStartFrame, over.fEndFrame))
                return over;
        return null;
    }

    public PlayerActFreeMove? GetCurFreeMove()
    {
        foreach (var move in Act.arFreeMove)
            if (Inside(move.fStartFrame, move.fEndFrame))
                return move;
        return null;
    }
}
