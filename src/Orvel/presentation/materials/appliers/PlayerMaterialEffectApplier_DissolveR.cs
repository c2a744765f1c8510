/*
 * Switches to the dissolve shader on a full refresh; each call with an input then sends its value
 * 0 as the cutoff and its colour 0 as the glow.
 */
namespace Orvel;

/// <summary>Eats holes with glowing edges into the model.</summary>
public sealed class PlayerMaterialEffectApplier_DissolveR : PlayerMaterialEffectApplier_Base
{
    readonly Shader? mColorShader = Shader.Find("Player/Dissolve");

    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Use(part, material, mColorShader);

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp)
    {
        material.Set(idColorCutOff, inp.GetValue(0));
        material.Set(idGlowColor, inp.GetColor(0));
    }
}
