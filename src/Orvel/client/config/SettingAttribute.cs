namespace Orvel;

/// <summary>The element and attribute of the text "ClientSettings" that set a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class SettingAttribute(string element, string name) : Attribute
{
    public readonly string Element = element;
    public readonly string Name = name;

    /// <summary>
    /// Whether an element without the attribute empties the field. If not, the field keeps its value.
    /// </summary>
    public bool EmptyWhenMissing { get; init; }
}
