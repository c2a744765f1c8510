namespace Orvel;

/// <summary>Picks something up. Whoever started it also ends it.</summary>
public sealed class PlayerState_Pick(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.pick);
