using Vorn.Lua;

namespace Orvel;

/// <summary>One state of a character: it plays one act at a time on its own timeline, and says what follows.</summary>
[Script]
public partial class PlayerState
{
    public readonly ePlayerState eState;
    public readonly PlayerStateMgr mOwner;
    public readonly PlayerObj mPlayer;
    public PlayerActTimeLine mTimeLine;

    public PlayerState(PlayerStateMgr owner, ePlayerState state)
    {
        (mOwner, mPlayer, eState) = (owner, owner.mPlayer, state);
        mTimeLine = new(this);
    }

    public virtual void UpdateFrame(float fDeltaTime, float fActDeltaTime) { }
    /// <summary>False when there is no act to play.</summary>
    public virtual bool StateEnter(PlayerStateStartParam pssp) => false;
    /// <summary>With the parameters of the next state.</summary>
    public virtual void StateExit(PlayerStateStartParam pssp) { }
    /// <summary>The act has played its last part.</summary>
    public virtual void OnTimelineEnd() { }
}
