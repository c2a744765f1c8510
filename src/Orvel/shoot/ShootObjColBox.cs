namespace Orvel;

/// <summary>A box at which a projectile is meant to be hit; so far nothing hits it.</summary>
public sealed class ShootObjColBox : GameColliderBox;
