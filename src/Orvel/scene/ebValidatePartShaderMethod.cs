/*
 * Tells GameModel.ValidateMaterialShader whether to replace a shader and restore a differing
 * queue.
 */
namespace Orvel;

public enum ebValidatePartShaderMethod
{
    dont = 0,
    validate_if_unsupported = 1,
    validate_and_set_renderqueue = 2,
}
