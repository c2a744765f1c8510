namespace Orvel;

/// <summary>A part of a large model where the character can be hit, too.</summary>
public sealed class PlayerAdditionalHitBox : Component
{
    /// <summary>Half the width, in metres.</summary>
    public float fExtentX;

    /// <summary>Half the height.</summary>
    public float fExtentY;

    /// <summary>Half the depth.</summary>
    public float fExtentZ;
}
