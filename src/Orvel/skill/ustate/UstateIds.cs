namespace Orvel;

/// <summary>The ustates that the client adds by itself. The packer sees to it that the content has them all.</summary>
public static class UstateIds
{
    /// <summary>Makes a character invincible that was hit too often in a row.</summary>
    public const int Protected = 304;

    /// <summary>The reward for several kills at once.</summary>
    public const int MultiKill = 1020;

    /// <summary>The speed of an attack that a behaviour tree starts.</summary>
    public const int ActSpeed = 2116;

    /// <summary>On a character that <see cref="PlayerObj.DoGrab"/> lifts; the carrier lets go when it ends.</summary>
    public const int Carried = 5201;

    /// <summary>Scripts add it to carry for longer; an interrupted carrier takes it away.</summary>
    public const int CarriedLonger = 5202;

    /// <summary>On the characters that another character's act hides.</summary>
    public const int Hidden = 5802;
}
