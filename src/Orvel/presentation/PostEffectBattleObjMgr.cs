/*
 * Keeps what a distortion and bloom effect works with: the distorting nodes, a shader and a
 * material for each of five passes, the render textures between them and the numeric tuning
 * values.
 */
namespace Orvel;

public partial class PostEffectBattleObjMgr
{
    public List<Node> lstDistortGo = [];
    public bool mbAutoSetDefault = true;
    public Shader? mSeperateShader;
    public Shader? mHorBlurShader;
    public Shader? mVertBlurShader;
    public Shader? mCombineShader;
    public Shader? mShrinkShader;
    /// <summary>
    /// These materials match the five shaders above one to one, so a new pass needs an entry in
    /// both groups.
    /// </summary>
    public Material? mMtrlSep;
    public Material? mMtrlHorBlur;
    public Material? mMtrlVertBlur;
    public Material? mMtrlCombine;
    public Material? mMtrlShrink;
    public int iterate = 4;
    public float srcStr = 1f;
    public float threshold = 1f;
    public float bloomStr = 1f;
    public float verticalBlurSize = 1f;
    public float blurIncrementScale = 0.5f;
    public RenderTexture? tex512;
    public RenderTexture? tex256;
    public RenderTexture? tex128;
    public RenderTexture? tex128_2;
    /// <summary>
    /// The ids are plain numbers and stay 0 until assigned.
    /// </summary>
    public int _idThreshold;
    public int _idBlurSize;
    public int _idSrcStr;
    public int _idBloomStr;
    public int _idBloomTex;
}
