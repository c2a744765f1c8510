namespace Orvel;

/// <summary>One renderer of a model, with materials that no other model shares.</summary>
public sealed class GameModelPart
{
    const string EffectTag = "Effect";

    public string? sTag;
    public bool bIsEffect;
    public Renderer mRend;

    /// <summary>As the model came.</summary>
    public Material? mOriginalMtrl1;

    /// <summary>The one that effects change.</summary>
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

    /// <summary>Whatever further materials the renderer had are dropped.</summary>
    public void EnsureMaterialsForRunning()
    {
        if (mMtrl1 != null)
            return;

        if (mOriginalMtrl1 != null)
            mMtrl1 = new(mOriginalMtrl1) { Name = mOriginalMtrl1.Name + "tempmt1" };
        mRend.SharedAll = [mMtrl1];
    }

    public void Release() { }
}
