namespace Orvel;

/// <summary>One attribute of a piece of equipment beside that of another.</summary>
public sealed class EquipItemAttrCompare(int t, int v, int d)
{
    public int t = t;
    public int v = v;
    public int delta = d;
}
