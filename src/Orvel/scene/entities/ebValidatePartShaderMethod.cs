namespace Orvel;

/// <summary>
/// Which materials get the program's own shader, and whether they keep their place in the drawing order.
/// </summary>
public enum ebValidatePartShaderMethod
{
    dont,
    validate_if_unsupported,
    validate_and_set_renderqueue,
}
