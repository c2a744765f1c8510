namespace Orvel;

/// <summary>Plays the act of a skill; each of the ten numbers has an object of its own.</summary>
public sealed class PlayerState_Skill(PlayerStateMgr owner, ePlayerState state) : PlayerState(owner, state)
{
    public override void OnTimelineEnd() => Stand();
}
