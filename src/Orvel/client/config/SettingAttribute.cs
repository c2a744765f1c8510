namespace Orvel;

/// <summary>The element and attribute of the text "ClientSettings" that set a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class SettingAttribute(string element, string name) : Attribute
{
    public readonly string Element = element;
    public readonly string Name = name;

    /// <summary>
    /// If true, a missing attribute empties the field or sets it to false; a list of texts then holds one empty text.
    /// If false, the field keeps its value.
    /// </summary>
    public bool EmptyWhenMissing { get; init; }
}
