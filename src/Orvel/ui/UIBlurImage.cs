/*
 * Holds the image, render texture and two blur materials of a blur; BlurOnEnable starts true and
 * isUsing false.
 */
namespace Orvel;

public partial class UIBlurImage : Component
{
    public float sampleMult;
    public bool isUsing;
    public bool BlurOnEnable = true;
    public Node[] contents = [];
    public RawImage? thisRaw;
    public RenderTexture? render;
    public Material? mtrlHorBlur;
    public Material? mtrlVerBlur;
}
