/*
 * Has no rule of its own but the exit: a finished timeline leads to standing.
 */
namespace Orvel;

/// <summary>Staggers under a hit.</summary>
public sealed class PlayerState_HurtBack(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.hurtback)
{
    public override void OnTimelineEnd() => Stand();
}
