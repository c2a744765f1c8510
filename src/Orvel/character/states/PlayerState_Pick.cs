namespace Orvel;

/// <summary>Picks something up. Does not end by itself: the code or script that started it has to end it.</summary>
public sealed class PlayerState_Pick(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.pick);
