namespace Orvel;

/// <summary>
/// One state of a character: it plays one act at a time on its own timeline, and decides which state follows.
/// </summary>
public abstract class PlayerState
{
    public readonly ePlayerState eState;
    public readonly PlayerStateMgr mOwner;
    public readonly PlayerObj mPlayer;
    public readonly PlayerActTimeLine mTimeLine;

    protected PlayerState(PlayerStateMgr owner, ePlayerState state)
    {
        mOwner = owner;
        mPlayer = owner.mPlayer;
        eState = state;
        mTimeLine = new(this);
    }

    public virtual void UpdateFrame(float fDeltaTime, float fActDeltaTime) => mTimeLine.UpdateFrame(fActDeltaTime);

    /// <summary>Starts the state's act; false when there is none to play.</summary>
    public virtual bool StateEnter(PlayerStateStartParam pssp) => mTimeLine.Start(pssp);

    /// <summary>Ends the act; <paramref name="pssp"/> holds the parameters of the next state.</summary>
    public virtual void StateExit(PlayerStateStartParam pssp) => mTimeLine.OnOwnerStateExit(pssp);

    /// <summary>Called when the act has played its last sub-act.</summary>
    public virtual void OnTimelineEnd() { }

    /// <summary>
    /// Starts the state's act, like <see cref="StateEnter"/>. When there is none to play, the character stands at once,
    /// since nothing would end the state.
    /// </summary>
    protected bool StartOrStand(PlayerStateStartParam pssp)
    {
        bool found = mTimeLine.Start(pssp);
        if (!found)
            Stand();
        return found;
    }

    protected bool Stand() => mOwner.SetStateByParam(mOwner.nDefaultStandStateParam);

    protected bool Walk() => mOwner.SetStateByParam(mOwner.nDefaultMoveParam);

    protected bool Run() => mOwner.SetStateByParam(mOwner.nDefaultMoveFastParam);

    protected bool GoTo(ePlayerState state) => mOwner.SetStateByType((int)state);

    /// <summary>Whether a ustate stuns the character or locks its movement.</summary>
    protected bool IsBlocked =>
        mPlayer.mUstateMgr?.mUstateAttr is { } ustates && (ustates.bStun || ustates.bLockInputMove);
    protected bool HasDirInput => mPlayer.mInput?.HaveDirInput() ?? false;

    /// <summary>Whether the character has lost the ground, and its act does not make it fly.</summary>
    protected bool IsInAir => mPlayer.mCharCtrl is { isGrounded: false } body && !body._IsFlyingUp();
}
