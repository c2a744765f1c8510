namespace Orvel;

/// <summary>What a model has to do when it begins.</summary>
public sealed class GameModelStartParams
{
    public bool bInitTagPt;
    public bool bEnsurePartMaterialAndAnimator;
    public ebValidatePartShaderMethod eValidatePartShader = ebValidatePartShaderMethod.validate_if_unsupported;

    /// <summary>Moves the effects that turn by themselves out of the model, under that parent.</summary>
    public bool bRebindEfBind;
    public Node? trRebindEfPubParent;

    public static readonly GameModelStartParams Default = new();

    /// <summary>For models that characters and effects use, with the parent for effects.</summary>
    public static GameModelStartParams ForPlay(Node? effects) =>
        new()
        {
            bInitTagPt = true,
            bEnsurePartMaterialAndAnimator = true,
            bRebindEfBind = effects != null,
            trRebindEfPubParent = effects,
        };
}
