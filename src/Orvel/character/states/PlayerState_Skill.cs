namespace Orvel;

/// <summary>
/// Plays the act of a skill. Used for the ten states from <see cref="ePlayerState.skill0"/> to
/// <see cref="ePlayerState.skilldefence"/>. A character whose acts in use lack that of the skill stands at once.
/// </summary>
public sealed class PlayerState_Skill(PlayerStateMgr owner, ePlayerState state) : PlayerState(owner, state)
{
    public override bool StateEnter(PlayerStateStartParam pssp) => StartOrStand(pssp);

    public override void OnTimelineEnd() => Stand();
}
