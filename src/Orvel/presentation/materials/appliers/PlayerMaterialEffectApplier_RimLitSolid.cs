/*
 * Switches shader on a full refresh, then sets body colour, rim power and rim colour on each call.
 * Colour 0 is the body and colour 1 the rim.
 */
namespace Orvel;

/// <summary>One colour with light around the edges: super armour.</summary>
public sealed class PlayerMaterialEffectApplier_RimLitSolid : PlayerMaterialEffectApplier_Base
{
    readonly Shader? shd = Shader.Find("Player/RimLitSolid");

    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Use(part, material, shd);

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp)
    {
        SetKnown(material, idColor, inp.GetColor(0));
        // Skipped if the material lacks the property, for instance when the shader was not found.
        if (material.Has(idRimPower))
            material.Set(idRimPower, inp.GetValue(0));
        SetKnown(material, idRimColor, inp.GetColor(1));
    }
}
