namespace Orvel;

/// <summary>What the states of one kind of weapon play and fire.</summary>
public sealed class WeaponActConfGroup
{
    public int id;
    public readonly List<WeaponActStateConf> lstStateConf = [];
}
