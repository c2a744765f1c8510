namespace Orvel;

/// <summary>Gives light and shade other colours, which are set only when the look begins.</summary>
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
