/*
 * Adds to an effect the material change for a player's model: its type, priority, colours, numbers
 * and texture.
 */
namespace Orvel;

public partial class EfPlayerModelMtrlEff : EfObj
{
    public ePlayerMaterialEffectType mType;
    public int nPrior = 6;
    public Color cl0;
    public Color cl3;
    public float v0;
    public float v7;
    public Texture? tex;
    public float[] vInternal = [];
    public Renderer? _CachedRenderer;
}
