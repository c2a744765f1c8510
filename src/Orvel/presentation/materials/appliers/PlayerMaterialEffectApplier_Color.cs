namespace Orvel;

/// <summary>Draws the part in one plain colour, for the flashes after hits.</summary>
public sealed class PlayerMaterialEffectApplier_Color : PlayerMaterialEffectApplier_Base
{
    readonly Shader? mColorShader = Shader.Find("Player/StatusS");

    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Use(part, material, mColorShader);

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp) =>
        material.Set(idColor, inp.GetColor(0));
}
