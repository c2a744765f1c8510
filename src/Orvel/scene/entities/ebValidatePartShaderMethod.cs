namespace Orvel;

/// <summary>
/// Whether <see cref="GameModel.ValidateMaterialShader"/> gives a material the program's own shader, and whether the
/// material then keeps its place in the drawing order.
/// </summary>
public enum ebValidatePartShaderMethod
{
    dont,

    /// <summary>Despite the name, replaces supported shaders, too.</summary>
    validate_if_unsupported,
    validate_and_set_renderqueue,
}
