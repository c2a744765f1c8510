namespace Orvel;

/// <summary>The ustates that the code asks for. The packer reports those that the content lacks.</summary>
public static class UstateIds
{
    /// <summary>Makes a character invincible after too many hits in a row.</summary>
    public const int Protected = 304;

    /// <summary>The reward for several kills at once.</summary>
    public const int MultiKill = 1020;

    /// <summary>Changes the speed of an attack that a behaviour tree has started.</summary>
    public const int ActSpeed = 2116;

    /// <summary>
    /// Added to a character that <see cref="PlayerObj.DoGrab"/> lifts. The carrier puts it down when this and
    /// <see cref="CarriedLonger"/> are over.
    /// </summary>
    public const int Carried = 5201;

    /// <summary>
    /// For scripts: has a character carried for longer. Removed when its carrier is interrupted.
    /// </summary>
    public const int CarriedLonger = 5202;

    /// <summary>
    /// On the characters that another character's act hides. Does not run out while an overlay covers the stage.
    /// </summary>
    public const int Hidden = 5802;
}
