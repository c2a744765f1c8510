/*
 * Holds the index of one weapon state's settings, 200 unless set.
 */
namespace Orvel;

public partial class WeaponActStateConf
{
    public int idx = 200;
}
