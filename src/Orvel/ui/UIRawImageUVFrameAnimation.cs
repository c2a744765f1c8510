/*
 * Describes a texture split into frames; 1 by 1 leaves it whole.
 */
namespace Orvel;

public partial class UIRawImageUVFrameAnimation
{
    public int nTextureSplitX = 1;
    public int nTextureSplitY = 1;
    public float fSecPerFrame = 0.03f;
}
