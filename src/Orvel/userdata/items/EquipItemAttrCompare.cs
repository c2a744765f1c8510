namespace Orvel;

/// <summary>One attribute of a piece of equipment beside that of another.</summary>
public sealed class EquipItemAttrCompare(int t, int v, int d)
{
    public int t = t, v = v, delta = d;
}
