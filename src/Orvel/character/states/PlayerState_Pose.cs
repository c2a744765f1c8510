namespace Orvel;

/// <summary>Behaves like standing, but plays an act of <see cref="ePlayerState.pose"/> first.</summary>
public sealed class PlayerState_Pose(PlayerStateMgr owner) : PlayerState_Stand(owner, ePlayerState.pose);
