/*
 * Collects the settings of weapon states under one id; the list starts empty.
 */
namespace Orvel;

public partial class WeaponActConfGroup
{
    public int id;
    public List<WeaponActStateConf> lstStateConf = [];
}
