/*
 * Restores the original material on a full refresh, then sets the input's colour 0 on each call,
 * provided that the material has that property.
 */
namespace Orvel;

/// <summary>The part's own look in another colour.</summary>
public sealed class PlayerMaterialEffectApplier_DefaultLighting_ChangeColor : PlayerMaterialEffectApplier_Base
{
    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Restore(part, material);

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp) =>
        SetKnown(material, idColor, inp.GetColor(0));
}
