namespace Orvel;

/// <summary>What a collider box is registered with.</summary>
public struct AABBColiderParams
{
    /// <summary>Whether the box looks for contacts itself, as attack boxes do; the others are only found.</summary>
    public bool bIsActiveCollider;
    public string? sTag;

    /// <summary>The character or projectile; without it nobody finds the box.</summary>
    public Component? compOwner;
}
