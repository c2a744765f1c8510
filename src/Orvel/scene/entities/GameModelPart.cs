namespace Orvel;

/// <summary>
/// One renderer of a model, with copies of its material, so that effects on this model do not change others.
/// </summary>
public sealed class GameModelPart
{
    const string EffectTag = "Effect";

    public string? sTag;
    public bool bIsEffect;
    public Renderer mRend;

    /// <summary>A copy of the renderer's original material.</summary>
    public Material? mOriginalMtrl1;

    /// <summary>
    /// The material that is drawn and that effects change; null before <see cref="EnsureMaterialsForRunning"/>.
    /// </summary>
    public Material? mMtrl1;

    public bool bHide;

    public GameModelPart(Renderer renderer)
    {
        mRend = renderer;
        sTag = renderer.Node.Get<GameModelPartInfo>()?.sPartTag;
        foreach (var material in renderer.SharedAll)
            GameModel.ValidateMaterialShader(material, ebValidatePartShaderMethod.validate_and_set_renderqueue);
        bIsEffect = renderer.Node.Tag == EffectTag || renderer.Shared?.Queue > Shader.LastOpaque;
        if (renderer.Shared is { } shared)
            mOriginalMtrl1 = new(shared) { Name = renderer.Node.Name + "_OriMt1" };
    }

    /// <summary>Gives the renderer <see cref="mMtrl1"/> as its only material.</summary>
    public void EnsureMaterialsForRunning()
    {
        if (mMtrl1 != null)
            return;

        if (mOriginalMtrl1 != null)
            mMtrl1 = new(mOriginalMtrl1) { Name = mOriginalMtrl1.Name + "tempmt1" };
        mRend.SharedAll = [mMtrl1];
    }

    /// <summary>Does nothing; kept for its callers.</summary>
    public void Release() { }
}
