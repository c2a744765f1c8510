namespace Orvel;

/// <summary>The options of <see cref="GameModel.DoInit"/>.</summary>
public sealed class GameModelStartParams
{
    public bool bInitTagPt;
    public bool bEnsurePartMaterialAndAnimator;

    /// <summary>
    /// Without effect: <see cref="GameModelPart"/> always uses
    /// <see cref="ebValidatePartShaderMethod.validate_and_set_renderqueue"/>.
    /// </summary>
    public ebValidatePartShaderMethod eValidatePartShader = ebValidatePartShaderMethod.validate_if_unsupported;

    /// <summary>
    /// Whether the pieces with an <see cref="EfBind"/> move out of the model, under <see cref="trRebindEfPubParent"/>.
    /// </summary>
    public bool bRebindEfBind;
    public Node? trRebindEfPubParent;

    public static readonly GameModelStartParams Default = new();

    /// <summary>
    /// For the models of characters and weapons. The pieces with an <see cref="EfBind"/> move under
    /// <paramref name="effects"/>; if that is null, they stay in the model.
    /// </summary>
    public static GameModelStartParams ForPlay(Node? effects) =>
        new()
        {
            bInitTagPt = true,
            bEnsurePartMaterialAndAnimator = true,
            bRebindEfBind = effects != null,
            trRebindEfPubParent = effects,
        };
}
