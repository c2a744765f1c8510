namespace Orvel;

/// <summary>
/// A character's state machine: each <see cref="ePlayerState"/> plays acts, and every change goes through
/// <see cref="SetState"/>.
/// </summary>
public partial class PlayerStateMgr
{
    public const int StateCount = 50;

    /// <summary>The acts that every character falls back to.</summary>
    public PlayerActConfGroup? mActConfGroupBase;

    /// <summary>Acts that override the base ones; null for every character that the client builds.</summary>
    public PlayerActConfGroup? mActConfGroupRole;

    /// <summary>
    /// The acts of what the character holds or, with empty hands, of its class. They override all others.
    /// </summary>
    public PlayerActConfGroup? mActConfGroupWeapon;

    /// <summary>By <see cref="ePlayerState"/>; null where there is no such state.</summary>
    public PlayerState?[] arStateList = [];

    /// <summary>The state that plays; only <see cref="SetState"/> changes it.</summary>
    public PlayerState? mCurState;
    public PlayerObj mPlayer;

    /// <summary>
    /// The parameters of the last change of state. A change that found no act to play does not count.
    /// </summary>
    public PlayerStateStartParam mCurStateStartParamCached;

    public PlayerStateMgrBattleAttr mStateMgrBattleAttr = new();

    /// <summary>The clip that the model plays; the timeline writes it.</summary>
    public string sCurAnmName = "";

    /// <summary>The clip that the weapon plays at the same time; empty for none.</summary>
    public string sCurWeaponAnmName = "";

    /// <summary>The frame of both clips.</summary>
    public float fCurAnmFrame;

    public int nDefaultStandStateParam = ActIds.Stand;
    public int nDefaultMoveParam = ActIds.Walk;
    public int nDefaultMoveFastParam = ActIds.Run;
    public bool bAutoTurnToAITarget;

    /// <summary>
    /// Whether the current state is being left. If its exit causes another change of state, it is not left a second
    /// time.
    /// </summary>
    bool isLeaving;

    public PlayerStateMgr(PlayerObj player) => mPlayer = player;

    /// <summary>The number of the act group that is asked first; 0 before <see cref="Start"/>.</summary>
    public int ActType => (mActConfGroupWeapon ?? mActConfGroupRole ?? mActConfGroupBase)?.nGroupID ?? 0;

    /// <summary>
    /// Looks up the act groups and enters a state (0 for none). Called again when the character takes up or lets go of
    /// a weapon or another character.
    /// </summary>
    public void Start(int nActTypeRole, int nActWpn, int eStartState)
    {
        var acts = PlayerActConfMgr.Instance;
        mActConfGroupBase = acts.GetActGroup(PlayerDef.DEFAULT_EMPTYHAND_ACT);
        mActConfGroupRole = nActTypeRole == PlayerDef.DEFAULT_EMPTYHAND_ACT ? null : acts.GetActGroup(nActTypeRole);
        mActConfGroupWeapon = nActWpn == 0 ? null : acts.GetActGroup(nActWpn);
        _CreateStates();
        if (eStartState != 0)
            SetStateByType(eStartState);
    }

    public void _CreateStates()
    {
        if (arStateList.Length > 0)
            return;

        arStateList = new PlayerState?[StateCount];
        Put(new PlayerState_Stand(this));
        Put(new PlayerState_Move(this));
        Put(new PlayerState_MoveFast(this));
        Put(new PlayerState_Pose(this));
        Put(new PlayerState_GroundLie(this));
        Put(new PlayerState_StandUp(this));
        Put(new PlayerState_Born(this));
        Put(new PlayerState_Fall(this));
        Put(new PlayerState_Pick(this));
        for (var skill = ePlayerState.skill0; skill <= ePlayerState.skilldefence; skill++)
            Put(new PlayerState_Skill(this, skill));
        Put(new PlayerState_HurtBack(this));
        Put(new PlayerState_HurtFly(this));
        Put(new PlayerState_HurtLie(this));
        Put(new PlayerState_Dead(this));
        Put(new PlayerState_HurtGrab(this));
        Put(new PlayerState_DeadLie(this));
    }

    void Put(PlayerState state) => arStateList[(int)state.eState] = state;

    public void UpdateFrame(float fDeltaTime)
    {
        mCurState?.UpdateFrame(fDeltaTime, mPlayer.mActTiming?.fTimeDeltaOutput ?? fDeltaTime);
        mStateMgrBattleAttr.fModelAnmHitOverrideTimeRemain -= fDeltaTime;
    }

    /// <summary>
    /// Leaves the current state and enters the given one, which may be the same. False if the new state does not exist
    /// or finds no act. A state without an act may become the current one all the same, but listeners are not notified:
    /// the caller should then enter a state that has an act.
    /// </summary>
    public bool SetState(PlayerStateStartParam pssp)
    {
        if ((uint)pssp.nState >= (uint)arStateList.Length || arStateList[pssp.nState] is not { } next)
            return false;

        mStateMgrBattleAttr.fModelAnmHitOverrideTimeRemain = 0;
        if (mCurState is { } old && !isLeaving)
        {
            isLeaving = true;
            try
            {
                old.StateExit(pssp);
            }
            finally
            {
                isLeaving = false;
            }
            mCurState = null;
        }
        // A trigger may replace the act by another one.
        if (mPlayer.mTriggerMgr is { } triggers && triggers.CheckTriggerChangeAct(pssp.nStateParam, out int replaced))
            pssp.nStateParam = replaced;
        mCurState = next;
        if (!next.StateEnter(pssp))
            return false;

        // Stored before listeners are notified. One of them may change the state again, and then leaves this state,
        // not the one before.
        var left = mCurStateStartParamCached;
        mCurStateStartParamCached = pssp;
        if (mPlayer.IsAlive())
            mPlayer.OnPlayerStateChange(left, pssp);
        return true;
    }

    public bool SetStateByType(int pstate) => SetState(PlayerStateStartParam.NewFromState(pstate));

    public bool SetStateByTypeParam(int pstate, int stparam) =>
        SetState(new() { nState = pstate, nStateParam = stparam });

    public bool SetStateByParam(int nstparam) => SetState(PlayerStateStartParam.NewFromStateParam(nstparam));

    /// <summary>Whether one of its act groups has that act.</summary>
    public bool HasStateForParam(int nParam) =>
        mActConfGroupWeapon?.GetActConf(nParam) != null
        || mActConfGroupRole?.GetActConf(nParam) != null
        || mActConfGroupBase?.GetActConf(nParam) != null;

    /// <summary>The <see cref="ePlayerState"/>; 0 before the first one.</summary>
    public int GetCurState() => (int?)mCurState?.eState ?? 0;

    /// <summary>The number of the act that plays; 0 for none.</summary>
    public int GetCurActParam() => mCurState?.mTimeLine.mConf?.nID ?? 0;

    /// <summary>
    /// The direction of an input: of the joystick if the index is 0, else of the drag on the button of the skill slot
    /// with that index. False if there is none.
    /// </summary>
    public bool GetFreeMoveInputDir(int nInputIndex, out Vector2 vDir)
    {
        vDir = default;
        if (mPlayer.mInput is not { } input)
            return false;

        var dir = nInputIndex == 0 ? new Vector2(input.mfDirX, input.mfDirZ) : input.GetAttackDrag(nInputIndex);
        if (dir.LengthSquared() < 1e-5f)
            return false;

        vDir = nInputIndex == 0 ? dir : Vector2.Normalize(dir);
        return true;
    }

    /// <summary>
    /// Moves the character by the input of <see cref="GetFreeMoveInputDir"/>, at speeds in metres a second. Without
    /// input, it moves ahead if <paramref name="bMoveWithoutInput"/> is set. False if it did not move.
    /// </summary>
    public bool DoMoveByInput(int nInputIndex, float fSpeedx, float fSpeedz, float fDeltaTime, bool bMoveWithoutInput)
    {
        if (!mPlayer.IsAlive())
            return false;

        if (!GetFreeMoveInputDir(nInputIndex, out var dir))
        {
            if (!bMoveWithoutInput)
                return false;

            var ahead = mPlayer.GetFaceVector();
            dir = new(ahead.X, ahead.Z);
        }
        if (mPlayer.mUstateMgr?.mUstateAttr is { } ustates)
        {
            if (ustates.bStun)
                return false;

            if (ustates.bInputChaos)
                dir = -dir;
        }
        mPlayer.AddMove(new(dir.X * fSpeedx * fDeltaTime, 0, dir.Y * fSpeedz * fDeltaTime));
        mStateMgrBattleAttr.moving = true;
        return true;
    }

    /// <summary>Holds the model at one frame of its clip for the duration of a hit lag.</summary>
    public void SetHitLagAnmOverride(float fFrame, float fDuration)
    {
        var held = mStateMgrBattleAttr;
        held.sModelAnmHitOverride = sCurAnmName;
        held.sModelAnmHitOverrideFrame = fFrame;
        held.fModelAnmHitOverrideTimeRemain = fDuration;
    }

    public void GetModelAnmState(out string sAnmName, out string sWpnAnm, out float fFrame)
    {
        var held = mStateMgrBattleAttr;
        sAnmName = sCurAnmName;
        sWpnAnm = sCurWeaponAnmName;
        bool isHeld = held.fModelAnmHitOverrideTimeRemain > 0 && held.sModelAnmHitOverride == sCurAnmName;
        fFrame = isHeld ? held.sModelAnmHitOverrideFrame : fCurAnmFrame;
    }

    /// <summary>
    /// The <see cref="ePlayerSubActMoveMode"/> of the current sub-act; <see cref="ePlayerSubActMoveMode.ground"/> if
    /// there is none.
    /// </summary>
    public int GetSubActMoveMode() => (int?)mCurState?.mTimeLine.GetSubActConf()?.eMoveMode ?? 0;

    public bool IsOffGround() => GetSubActMoveMode() != (int)ePlayerSubActMoveMode.ground;

    public bool IsLieState() =>
        mCurState is { } state
        && (state.eState == ePlayerState.groundlie || state.mTimeLine.GetSubActConf() is { bIsLieState: true });

    /// <summary>Scales a unit vector so that its larger component becomes 1 or -1.</summary>
    public static void ConvertDirToSpeedMul(float fDirx, float fDirz, out float fSpdMulx, out float fSpdMulz)
    {
        const float diagonal = 0.707f;
        float longer = MathF.Abs(fDirx) > diagonal ? MathF.Abs(fDirx) : MathF.Abs(fDirz);
        fSpdMulx = longer == 0 ? 0 : fDirx / longer;
        fSpdMulz = longer == 0 ? 0 : fDirz / longer;
    }
}
