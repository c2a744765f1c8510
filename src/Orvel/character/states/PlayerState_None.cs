namespace Orvel;

/// <summary>Does nothing. It is in no <see cref="PlayerStateMgr.arStateList"/>, so no character enters it.</summary>
public sealed class PlayerState_None(PlayerStateMgr owner) : PlayerState(owner, ePlayerState.none);
