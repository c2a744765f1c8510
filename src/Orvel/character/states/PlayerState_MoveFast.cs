/*
 * Keeps the walk's frame logic but feeds it the fast speed, and goes on with Run.
 */
namespace Orvel;

/// <summary>Runs where the input points.</summary>
public sealed class PlayerState_MoveFast(PlayerStateMgr owner) : PlayerState_Move(owner, ePlayerState.movefast)
{
    protected override float Speed => mPlayer.mAttr?.MoveSpeedFast ?? 0;

    protected override bool GoOn() => Run();
}
