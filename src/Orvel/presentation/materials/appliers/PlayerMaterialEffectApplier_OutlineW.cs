namespace Orvel;

/// <summary>Gives the outline another width, which is set only when the look begins.</summary>
public sealed class PlayerMaterialEffectApplier_OutlineW : PlayerMaterialEffectApplier_Base
{
    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp)
    {
        RestoreInLight(part, material);
        if (inp != null && material.Has(idOutlineW))
            material.Set(idOutlineW, inp.GetValue(0));
    }
}
