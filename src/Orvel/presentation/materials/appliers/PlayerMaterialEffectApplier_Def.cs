/*
 * Copies the original material back on a full refresh, and writes nothing in between.
 */
namespace Orvel;

/// <summary>The part's own look.</summary>
public sealed class PlayerMaterialEffectApplier_Def : PlayerMaterialEffectApplier_Base
{
    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Restore(part, material);
}
