namespace Orvel;

/// <summary>States which field of a <see cref="BLLTrigger"/> names what its kind waits for, and what that is.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WaitsForAttribute(StageValue value, string name) : Attribute
{
    public StageValue Value => value;
    public string Field => name;
}
