namespace Orvel;

/// <summary>One attribute as screens list it.</summary>
public sealed class ItemAttrElement(int t, int v, int per = 0)
{
    public int t = t;
    public int v = v;
    public int per = per;

    /// <summary>
    /// Places 0 and 1 are the attribute's name and its value; "+{0} {1}" without a format. Empty for what has no name.
    /// </summary>
    public string FormatString(string? sFormat) =>
        ItemDef.ItemAttrTypeToString(t) is not "" and var name
            ? string.Format(string.IsNullOrEmpty(sFormat) ? "+{0} {1}" : sFormat, name, FormatValue())
            : "";

    public string FormatValue() => t == ATTR_DAMADDR ? $"{v / 100m:f2}%" : UIUtils.FormatNumWithKMB(v);
}
