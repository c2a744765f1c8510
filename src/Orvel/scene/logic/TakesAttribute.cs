namespace Orvel;

/// <summary>States what the parameters of an instruction are, in their order. One without it takes none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TakesAttribute(params StageValue[] values) : Attribute
{
    public StageValue[] Values => values;
}
