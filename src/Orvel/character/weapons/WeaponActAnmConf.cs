namespace Orvel;

/// <summary>The animation of a weapon's state.</summary>
public struct WeaponActAnmConf
{
    /// <summary>The clip's name; null or empty if the state plays none.</summary>
    public string? sAnm;
}
