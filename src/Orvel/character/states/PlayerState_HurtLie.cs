namespace Orvel;

/// <summary>Is hit while it lies.</summary>
public sealed class PlayerState_HurtLie(PlayerStateMgr owner) : PlayerState_HurtFly(owner, ePlayerState.hurtlie);
