namespace Orvel;

/// <summary>Gives all materials of a model the program's own shaders, once.</summary>
public sealed class ModelValidateMaterialShader : Component
{
    /// <summary>Never read; kept because templates name it.</summary>
    public bool bPrintRendererDebug;

    protected override void OnFirstStep() =>
        GameModel.ValidateMaterialShaderForAllSubObjects(Node, ebValidatePartShaderMethod.validate_and_set_renderqueue);
}
