namespace Orvel;

/// <summary>A box where a projectile is to be hit; they don't touch each other yet.</summary>
public sealed class ShootObjColBox : GameColliderBox;
