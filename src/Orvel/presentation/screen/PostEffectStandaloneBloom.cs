namespace Orvel;

/// <summary>
/// Makes the bright parts of a camera's picture glow. The glow is blurred in a few small copies of the picture, whose
/// sizes do not depend on the screen.
/// </summary>
public sealed class PostEffectStandaloneBloom : Component, IImageEffect
{
    static readonly int _idThreshold = Shader.Id("_Threshold");
    static readonly int _idBlurSize = Shader.Id("_BlurSize");
    static readonly int _idSrcStr = Shader.Id("_SrcStr");
    static readonly int _idBloomStr = Shader.Id("_BloomStr");
    static readonly int _idBloomTex = Shader.Id("_BloomTex");

    /// <summary>Whether <see cref="SetDefaultParams"/> replaces the template's values at the start.</summary>
    public bool mbAutoSetDefault = true;
    public Shader? mSeperateShader;
    public Shader? mHorBlurShader;
    public Shader? mVertBlurShader;
    public Shader? mCombineShader;
    public Shader? mShrinkShader;
    public Material? mMtrlSep;
    public Material? mMtrlHorBlur;
    public Material? mMtrlVertBlur;
    public Material? mMtrlCombine;
    public Material? mMtrlShrink;

    /// <summary>How often the glow is blurred; at least once.</summary>
    public int iterate = 4;

    /// <summary>Factor on the picture itself.</summary>
    public float srcStr = 1;

    /// <summary>The sum of red, green and blue from which a colour glows.</summary>
    public float threshold = 1;

    /// <summary>Factor on the glow that is added.</summary>
    public float bloomStr = 1;
    public float verticalBlurSize = 1;
    public float horizonBlurSize = 1;

    /// <summary>How much wider each blur is than the one before.</summary>
    public float blurIncrementScale = 0.5f;

    [NotData]
    public RenderTexture? tex512;

    [NotData]
    public RenderTexture? tex256;

    [NotData]
    public RenderTexture? tex128;

    [NotData]
    public RenderTexture? tex128_2;

    public Material? MtrlSep => mMtrlSep = CheckShaderAndCreateMaterial(mSeperateShader, mMtrlSep);
    public Material? MtrlHorBlur => mMtrlHorBlur = CheckShaderAndCreateMaterial(mHorBlurShader, mMtrlHorBlur);
    public Material? MtrlVertBlur => mMtrlVertBlur = CheckShaderAndCreateMaterial(mVertBlurShader, mMtrlVertBlur);
    public Material? MtrlCombine => mMtrlCombine = CheckShaderAndCreateMaterial(mCombineShader, mMtrlCombine);
    public Material? MtrlShrink => mMtrlShrink = CheckShaderAndCreateMaterial(mShrinkShader, mMtrlShrink);

    public void SetDefaultParams()
    {
        iterate = 4;
        horizonBlurSize = 1.51f;
        blurIncrementScale = 0.314f;
        srcStr = 1;
        threshold = 2;
        bloomStr = 1.5f;
        verticalBlurSize = 1.55f;
    }

    static Material? CheckShaderAndCreateMaterial(Shader? shader, Material? material)
    {
        if (!shader.IsAlive() || !shader.Supported)
            return null;

        return material.IsAlive() && material.Shader == shader ? material : new Material(shader);
    }

    protected override void OnCreated()
    {
        tex512 = Square(512);
        tex256 = Square(256);
        tex128 = Square(128);
        tex128_2 = Square(128);
        if (mbAutoSetDefault)
            SetDefaultParams();
        // Templates give materials or only their shaders.
        mMtrlSep ??= MtrlSep;
        mMtrlHorBlur ??= MtrlHorBlur;
        mMtrlVertBlur ??= MtrlVertBlur;
        mMtrlCombine ??= MtrlCombine;
    }

    static RenderTexture Square(int size) => new(size, size, 0, halfFloat: true);

    protected override void OnRemoved()
    {
        foreach (var picture in (RenderTexture?[])[tex512, tex256, tex128, tex128_2])
            picture?.Release();
    }

    public void Apply(Texture source, RenderTexture? output)
    {
        if (mMtrlSep == null || mMtrlHorBlur == null || mMtrlVertBlur == null || mMtrlCombine == null || tex512 == null)
        {
            Draw.Copy(source, output);
            return;
        }
        mMtrlSep.Set(_idThreshold, threshold);
        Draw.Copy(source, tex512, mMtrlSep);
        Blur(tex512, tex256!, 1);
        for (int i = 1; i < iterate; i++)
            Blur(tex128!, tex128_2!, 1 + blurIncrementScale * i);
        mMtrlCombine.Set(_idSrcStr, srcStr);
        mMtrlCombine.Set(_idBloomStr, bloomStr);
        mMtrlCombine.Set(_idBloomTex, tex128);
        Draw.Copy(source, output, mMtrlCombine);
    }

    /// <summary>Blurs horizontally into <paramref name="between"/>, then vertically into the smallest copy.</summary>
    void Blur(RenderTexture from, RenderTexture between, float width)
    {
        mMtrlHorBlur!.Set(_idBlurSize, horizonBlurSize * width);
        mMtrlVertBlur!.Set(_idBlurSize, verticalBlurSize * width);
        Draw.Copy(from, between, mMtrlHorBlur);
        Draw.Copy(between, tex128, mMtrlVertBlur);
    }
}
