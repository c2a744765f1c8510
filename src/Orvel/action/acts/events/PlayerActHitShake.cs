namespace Orvel;

/// <summary>How the body of a victim shakes.</summary>
public sealed class PlayerActHitShake
{
    public float x;
    public float y;
    public float fDurationFrame;
}
