namespace Orvel;

/// <summary>The parameters with which a <see cref="GameColliderBox"/> is registered.</summary>
public struct AABBColiderParams
{
    /// <summary>Whether the box looks for contacts, as attack boxes do. Other boxes can only be found.</summary>
    public bool bIsActiveCollider;
    public string? sTag;

    /// <summary>
    /// The character, body part or projectile that owns the box. If null, no other box finds this one.
    /// </summary>
    public Component? compOwner;
}
