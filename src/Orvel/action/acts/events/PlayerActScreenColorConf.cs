namespace Orvel;

/// <summary>A colour behind the characters that fades into another.</summary>
public sealed class PlayerActScreenColorConf
{
    public int nType;
    public float frame;
    public float duration;
    public Color clStart;
    public Color clEnd;
    public int nHideFromOther;
}
