namespace Orvel;

/// <summary>The animation of a weapon's state.</summary>
public struct WeaponActAnmConf
{
    /// <summary>None when the weapon does not move.</summary>
    public string? sAnm;
}
