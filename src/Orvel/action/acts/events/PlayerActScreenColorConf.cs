namespace Orvel;

/// <summary>A colour behind the characters that fades into another.</summary>
public sealed class PlayerActScreenColorConf
{
    public int nType;
    public float frame, duration;
    public Color clStart, clEnd;
    public int nHideFromOther;
}
