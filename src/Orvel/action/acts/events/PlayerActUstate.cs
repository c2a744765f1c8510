namespace Orvel;

/// <summary>A ustate that the character gives itself.</summary>
public sealed class PlayerActUstate
{
    public float fFrame;
    public int nID;
    public float fDuration;
    public float fStrength = 1;
    public int nOverlap = 1;
}
