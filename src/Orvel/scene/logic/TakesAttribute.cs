namespace Orvel;

/// <summary>
/// States what the parameters of an instruction are, in their order. An instruction without this attribute takes none.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TakesAttribute(params StageValue[] values) : Attribute
{
    public StageValue[] Values => values;
}
