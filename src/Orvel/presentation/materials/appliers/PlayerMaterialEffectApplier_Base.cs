namespace Orvel;

/// <summary>
/// Applies one kind of look to a part of a model. Changes only that part, and remembers nothing about it.
/// </summary>
public abstract class PlayerMaterialEffectApplier_Base
{
    protected static readonly int idColor = Shader.Id("_Color");
    protected static readonly int idColorAdd = Shader.Id("_ColorAdd");
    protected static readonly int idColorCutOff = Shader.Id("_ColorCutoff");
    protected static readonly int idGlowColor = Shader.Id("_GlowColor");
    protected static readonly int idDisTex = Shader.Id("_DisTex");
    protected static readonly int idRimColor = Shader.Id("_RimColor");
    protected static readonly int idRimPower = Shader.Id("_RimPower");
    protected static readonly int idOutlineW = Shader.Id("_OutlineW");
    protected static readonly int idLightDir = Shader.Id("_LightDir");
    protected static readonly int idLightColor = Shader.Id("_LightColor");
    protected static readonly int idLightShadeColor = Shader.Id("_LightShadeColor");
    protected static readonly int idHiLightColor = Shader.Id("_HiLightColor");

    /// <summary>
    /// Gives the part this look. <paramref name="bFullRefresh"/> is set in the first call after the winning input has
    /// changed.
    /// </summary>
    public virtual void ApplyEffect(GameModelPart part, IPlayerMaterialInput? inp, bool bFullRefresh)
    {
        if (!part.mRend.IsAlive() || part.mRend.Own is not { } material)
            return;

        if (bFullRefresh)
        {
            part.mRend.SetBlock(null); // values that a material effect left here would override what follows
            Begin(part, material, inp);
        }
        if (inp != null)
            Refresh(part, material, inp);
    }

    protected virtual void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) { }

    protected virtual void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp) { }

    /// <summary>Restores the look that the part came with.</summary>
    protected static void Restore(GameModelPart part, Material material)
    {
        if (part.mOriginalMtrl1 is not { } original)
            return;

        material.Shader = original.Shader;
        material.CopyFrom(original);
    }

    /// <summary>Restores the part's original look, but keeps the light that falls on the part.</summary>
    protected static void RestoreInLight(GameModelPart part, Material material)
    {
        // The shader has to be set first: values that the material lacks are read from the shader's defaults.
        material.Shader = part.mOriginalMtrl1?.Shader ?? material.Shader;
        var dir = material.GetVector(idLightDir);
        var light = material.GetColor(idLightColor);
        var shade = material.GetColor(idLightShadeColor);
        Restore(part, material);
        if (material.Has(idLightDir))
            material.Set(idLightDir, dir);
        SetKnown(material, idLightColor, light);
        SetKnown(material, idLightShadeColor, shade);
    }

    /// <summary>
    /// Gives the material the shader, unless that is null. Also restores the part's own colour, which the last look may
    /// have changed.
    /// </summary>
    protected static void Use(GameModelPart part, Material material, Shader? shader)
    {
        if (shader != null)
            material.Shader = shader;
        if (part.mOriginalMtrl1 is { } original)
            material.Set(idColor, original.Has(idColor) ? original.GetColor(idColor) : Color.White);
    }

    protected static void SetKnown(Material material, int id, Color color)
    {
        if (material.Has(id))
            material.Set(id, color);
    }
}
