namespace Orvel;

/// <summary>The name under which an editor of templates shows a field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LabelOverride(string label) : Attribute
{
    public string label { get; } = label;
}
