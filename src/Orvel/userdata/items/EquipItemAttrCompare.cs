namespace Orvel;

/// <summary>An attribute of a piece of equipment, and its difference to the same attribute of another piece.</summary>
public sealed class EquipItemAttrCompare(int t, int v, int d)
{
    public int t = t;
    public int v = v;
    public int delta = d;
}
