namespace Orvel;

/// <summary>A box that is to stop projectiles; they don't touch each other yet.</summary>
public sealed class ShootBlockerBox : GameColliderBox;
