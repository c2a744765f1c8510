/*
 * Holds three integers; delta is stored as given, not computed here.
 */
namespace Orvel;

public partial class EquipItemAttrCompare
{
    public int t;
    public int v;
    public int delta;
}
