namespace Orvel;

/// <summary>Behaves like standing, but plays the acts of <see cref="ePlayerState.pose"/>.</summary>
public sealed class PlayerState_Pose(PlayerStateMgr owner) : PlayerState_Stand(owner, ePlayerState.pose);
