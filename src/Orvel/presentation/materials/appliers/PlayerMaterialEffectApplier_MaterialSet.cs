namespace Orvel;

/// <summary>
/// Gives the part the material of an effect, and from then on the values that the effect animates.
/// </summary>
public class PlayerMaterialEffectApplier_MaterialSet : PlayerMaterialEffectApplier_Base
{
    readonly PropertyBlock mpb = new();

    public override void ApplyEffect(GameModelPart part, IPlayerMaterialInput? inp, bool bFullRefresh)
    {
        if (!part.mRend.IsAlive() || part.mRend.Own is not { } material)
            return;
        if ((inp as EfPlayerModelMtrlEff)?.GetRenderer() is not { } worn)
            return;

        if (!bFullRefresh)
        {
            worn.GetBlock(mpb);
            part.mRend.SetBlock(mpb);
        }
        else if (worn.Own is { } source)
        {
            material.Shader = source.Shader;
            material.CopyFrom(source);
        }
        Finish(part, material);
    }

    protected virtual void Finish(GameModelPart part, Material material) { }
}
