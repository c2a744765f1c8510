namespace Orvel;

/// <summary>
/// Names the field of a <see cref="BLLTrigger"/> that says what this kind of trigger waits for, and states what its
/// value has to be.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WaitsForAttribute(StageValue value, string name) : Attribute
{
    public StageValue Value => value;
    public string Field => name;
}
