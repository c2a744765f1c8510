namespace Orvel;

/// <summary>One attribute as screens list it.</summary>
public sealed class ItemAttrElement(int t, int v, int per = 0)
{
    public int t = t;
    public int v = v;
    public int per = per;

    /// <summary>
    /// Puts the attribute's name into the format's {0} and its value into {1}; without a format, "+{0} {1}" is used.
    /// Empty if the attribute has no name.
    /// </summary>
    public string FormatString(string? sFormat) =>
        ItemDef.ItemAttrTypeToString(t) is not "" and var name
            ? string.Format(string.IsNullOrEmpty(sFormat) ? "+{0} {1}" : sFormat, name, FormatValue())
            : "";

    public string FormatValue() => t == ATTR_DAMADDR ? $"{v / 100m:f2}%" : UIUtils.FormatNumWithKMB(v);
}
