/*
 * Switches to the rim shader on a full refresh, then sets the rim's power from value 0 and its
 * colour from colour 0 on each call.
 */
namespace Orvel;

/// <summary>Light around the edges.</summary>
public sealed class PlayerMaterialEffectApplier_RimLit : PlayerMaterialEffectApplier_Base
{
    readonly Shader? mShader = Shader.Find("Player/RimLit2");

    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Use(part, material, mShader);

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp)
    {
        material.Set(idRimPower, inp.GetValue(0));
        material.Set(idRimColor, inp.GetColor(0));
    }
}
