namespace Orvel;

/// <summary>Replaces the shaders of a model's materials by the program's own shaders of the same names, once.</summary>
public sealed class ModelValidateMaterialShader : Component
{
    /// <summary>Has no effect; templates may set it.</summary>
    public bool bPrintRendererDebug;

    protected override void OnFirstStep() =>
        GameModel.ValidateMaterialShaderForAllSubObjects(Node, ebValidatePartShaderMethod.validate_and_set_renderqueue);
}
