/*
 * Switches to a shader that cuts by height, then passes it the origin, the limits, the border and
 * the colour on each call.
 */
namespace Orvel;

/// <summary>Shows the model only between two heights above its owner.</summary>
public sealed class PlayerMaterialEffectApplier_DissolveWY : PlayerMaterialEffectApplier_Base
{
    static readonly int idYOrigin = Shader.Id("_WYOrigin");
    static readonly int idYMin = Shader.Id("_WYMin");
    static readonly int idYMax = Shader.Id("_WYMax");
    static readonly int idYBoarder = Shader.Id("_WYBoarder");

    readonly Shader? mColorShader = Shader.Find("Player/DissolveWorldY");

    protected override void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) =>
        Use(part, material, mColorShader);

    protected override void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp)
    {
        // The origin comes from GetInternalValue, while the limits and the border come from
        // GetValue 0 to 2.
        material.Set(idYOrigin, inp.GetInternalValue(1));
        material.Set(idYMin, inp.GetValue(0));
        material.Set(idYMax, inp.GetValue(1));
        material.Set(idYBoarder, inp.GetValue(2));
        // Replaces the part's own colour, which Use put back in Begin.
        material.Set(idColor, inp.GetColor(0));
    }
}
