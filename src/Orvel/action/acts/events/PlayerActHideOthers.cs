namespace Orvel;

/// <summary>All but the character are not seen for a while, on its player's own screen.</summary>
public sealed class PlayerActHideOthers
{
    public float fFrame;
    public float fDuration;
}
