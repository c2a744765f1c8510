namespace Orvel;

/// <summary>Stands in another way.</summary>
public sealed class PlayerState_Pose(PlayerStateMgr owner) : PlayerState_Stand(owner, ePlayerState.pose);
