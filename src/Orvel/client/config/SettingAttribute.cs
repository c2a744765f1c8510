namespace Orvel;

/// <summary>The element and attribute of the text "ClientSettings" that set a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class SettingAttribute(string element, string name) : Attribute
{
    public readonly string Element = element;
    public readonly string Name = name;

    /// <summary>
    /// Whether a missing attribute empties the field, or sets it to false. A list of texts then holds one empty text.
    /// Otherwise the field keeps its value.
    /// </summary>
    public bool EmptyWhenMissing { get; init; }
}
