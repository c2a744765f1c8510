/*
 * Restores the part's look on a full refresh, then asks FakeLightMgr for the light at the renderer
 * on each call, so that changes in it show.
 */
namespace Orvel;

/// <summary>The part's own look in the colours of the lights around it.</summary>
public class PlayerMaterialEffectApplier_ToonFakeLightColorOnly : PlayerMaterialEffectApplier_Base
{
    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Restore(part, material);

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp)
    {
        FakeLightMgr.Instance.GetLightingByRenderer(part.mRend, out var dir, out var light, out var shade);
        SetDirection(material, dir);
        SetKnown(material, idLightColor, light);
        SetKnown(material, idLightShadeColor, shade);
    }

    /// <summary>
    /// Empty here, so the restored direction stays; PlayerMaterialEffectApplier_ToonFakeLight
    /// overrides it.
    /// </summary>
    protected virtual void SetDirection(Material material, Vector3 dir) { }
}
