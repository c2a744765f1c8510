/*
 * Switches to the transparent shader on a full refresh, then sets the colour from the input's
 * colour 0 and the added colour from its colour 1 on each call.
 */
namespace Orvel;

/// <summary>Lets the scene shine through.</summary>
public sealed class PlayerMaterialEffectApplier_Transparent : PlayerMaterialEffectApplier_Base
{
    readonly Shader? mColorShader = Shader.Find("Player/TransparentAndAdd");

    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Use(part, material, mColorShader);

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp)
    {
        material.Set(idColor, inp.GetColor(0));
        material.Set(idColorAdd, inp.GetColor(1));
    }
}
