namespace Orvel;

/// <summary>A readable name for a field. Nothing uses it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LabelOverride(string label) : Attribute
{
    public string label { get; } = label;
}
