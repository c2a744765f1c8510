namespace Orvel;

/// <summary>A part of a large model where the character can be hit, too.</summary>
public sealed class PlayerAdditionalHitBox : Component
{
    /// <summary>Half sizes.</summary>
    public float fExtentX;
    public float fExtentY;
    public float fExtentZ;
}
