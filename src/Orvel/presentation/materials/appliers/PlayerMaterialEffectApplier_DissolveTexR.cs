/*
 * Switches shader and sets the pattern texture on a full refresh, then updates cutoff and glow on
 * each call.
 */
namespace Orvel;

/// <summary>Eats the model away in the pattern of a texture.</summary>
public sealed class PlayerMaterialEffectApplier_DissolveTexR : PlayerMaterialEffectApplier_Base
{
    readonly Shader? mColorShader = Shader.Find("Player/DissolveDuelTexR");

    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp)
    {
        Use(part, material, mColorShader);
        // Set only here, so a texture that changes while the same input wins is not picked up.
        material.Set(idDisTex, inp?.GetTexture(0));
    }

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp)
    {
        material.Set(idColorCutOff, inp.GetValue(0));
        material.Set(idGlowColor, inp.GetColor(0));
    }
}
