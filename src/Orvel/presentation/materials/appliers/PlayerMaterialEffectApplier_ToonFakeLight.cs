namespace Orvel;

/// <summary>The part's own look, lit by the lights around it.</summary>
public sealed class PlayerMaterialEffectApplier_ToonFakeLight : PlayerMaterialEffectApplier_ToonFakeLightColorOnly
{
    protected override void SetDirection(Material material, Vector3 dir)
    {
        if (material.Has(idLightDir))
            material.Set(idLightDir, new Vector4(dir, 0));
    }
}
