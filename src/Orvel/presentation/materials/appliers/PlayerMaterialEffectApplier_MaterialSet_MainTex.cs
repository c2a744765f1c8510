namespace Orvel;

/// <summary>Dresses the part in the material of an effect, but keeps the part's own texture.</summary>
public sealed class PlayerMaterialEffectApplier_MaterialSet_MainTex : PlayerMaterialEffectApplier_MaterialSet
{
    protected override void Finish(GameModelPart part, Material material) =>
        material.MainTexture = part.mOriginalMtrl1?.MainTexture;
}
