namespace Orvel;

/// <summary>What a collider box is registered with.</summary>
public struct AABBColiderParams
{
    /// <summary>It looks for contacts itself.</summary>
    public bool bIsActiveCollider;
    public string? sTag;

    /// <summary>The character or projectile; without it nobody finds the box.</summary>
    public Component? compOwner;
}
