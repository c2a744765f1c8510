namespace Orvel;

/// <summary>Turns the character to a face, or by an angle.</summary>
public sealed class PlayerActSetFace
{
    public float frame;
    public float fFace;
    public bool bDeltaTurn;
}
