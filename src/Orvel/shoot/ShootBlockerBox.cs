namespace Orvel;

/// <summary>A box that is meant to stop projectiles; so far it does not.</summary>
public sealed class ShootBlockerBox : GameColliderBox;
