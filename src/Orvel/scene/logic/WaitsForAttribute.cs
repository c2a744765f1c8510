namespace Orvel;

/// <summary>
/// States which field of a <see cref="BLLTrigger"/> names what a kind of trigger waits for, and what its value has to
/// be.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WaitsForAttribute(StageValue value, string name) : Attribute
{
    public StageValue Value => value;
    public string Field => name;
}
