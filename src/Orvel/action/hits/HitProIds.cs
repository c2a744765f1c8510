namespace Orvel;

/// <summary>The hit properties that the client itself asks for. The packer checks that the content has them.</summary>
public static class HitProIds
{
    /// <summary>For a character that is thrown against a wall.</summary>
    public const int WallRebound = 100100;

    /// <summary>For a character that is dropped because its holder was hurt or has died.</summary>
    public const int Dropped = 100101;
}
