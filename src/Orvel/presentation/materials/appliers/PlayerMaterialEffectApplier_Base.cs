namespace Orvel;

/// <summary>Carries out one kind of look on a part of a model. Works on the material of that part alone and remembers nothing about it.</summary>
public abstract class PlayerMaterialEffectApplier_Base
{
    protected static readonly int idColor = Shader.Id("_Color"), idColorAdd = Shader.Id("_ColorAdd"), idColorCutOff = Shader.Id("_ColorCutoff"), idGlowColor = Shader.Id("_GlowColor"),
        idDisTex = Shader.Id("_DisTex"), idRimColor = Shader.Id("_RimColor"), idRimPower = Shader.Id("_RimPower"), idOutlineW = Shader.Id("_OutlineW"),
        idLightDir = Shader.Id("_LightDir"), idLightColor = Shader.Id("_LightColor"), idLightShadeColor = Shader.Id("_LightShadeColor"), idHiLightColor = Shader.Id("_HiLightColor");

    /// <summary>A full refresh is the first call after another input has won.</summary>
    public virtual void ApplyEffect(GameModelPart part, IPlayerMaterialInput? inp, bool bFullRefresh)
    {
        if (!part.mRend.IsAlive() || part.mRend.Own is not { } material) return;
        if (bFullRefresh)
        {
            part.mRend.SetBlock(null);      // a worn material may have left values there, and they win over all that follows
            Begin(part, material, inp);
        }
        if (inp != null) Refresh(part, material, inp);
    }

    protected virtual void Begin(GameModelPart part, Material material, IPlayerMaterialInput? inp) { }
    protected virtual void Refresh(GameModelPart part, Material material, IPlayerMaterialInput inp) { }

    /// <summary>Back to the look that the part came with.</summary>
    protected static void Restore(GameModelPart part, Material material)
    {
        if (part.mOriginalMtrl1 is not { } original) return;
        material.Shader = original.Shader;
        material.CopyFrom(original);
    }

    /// <summary>An unknown shader leaves the present one.</summary>
    protected static void Use(Material material, Shader? shader)
    {
        if (shader != null) material.Shader = shader;
    }

    protected static void SetKnown(Material material, int id, Color color)
    {
        if (material.Has(id)) material.Set(id, color);
    }
}
