namespace Orvel;

/// <summary>What a field is called in words. Nothing shows it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LabelOverride(string label) : Attribute
{
    public string label { get; } = label;
}
