namespace Orvel;

/// <summary>The animation of a weapon's state.</summary>
public struct WeaponActAnmConf
{
    /// <summary>The clip's name; null or empty when the weapon does not move.</summary>
    public string? sAnm;
}
