namespace Orvel;

/// <summary>Other colours of light and shade, set once.</summary>
public sealed class PlayerMaterialEffectApplier_OverrideToonShadeColor : PlayerMaterialEffectApplier_Base
{
    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp)
    {
        RestoreInLight(part, material);
        if (inp == null)
            return;

        SetKnown(material, idLightColor, inp.GetColor(0));
        SetKnown(material, idLightShadeColor, inp.GetColor(1));
        SetKnown(material, idHiLightColor, inp.GetColor(2));
    }
}
