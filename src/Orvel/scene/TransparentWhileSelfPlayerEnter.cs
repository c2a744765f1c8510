/*
 * Extends the zone with the state for fading a renderer: its material, shaders, colour and alpha
 * values.
 */
namespace Orvel;

public partial class TransparentWhileSelfPlayerEnter : SceneZone
{
    public Renderer? rndTarget;
    public float fMinAlpha;
    public Material? mtrlOri;
    public float fCurAlpha;
    public Shader? shaderCached;
    public Shader? shaderOld;
    public Color clOld;
    public int idColorProp;
    public string _sOldShaderName = "";
    public string _sTransparentShaderName = "";
}
