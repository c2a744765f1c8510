namespace Orvel;

/// <summary>Does nothing. No table holds it, so nobody gets into it.</summary>
public sealed class PlayerState_None(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.none);
