namespace Orvel;

/// <summary>For these frames the character does not run through others in its way.</summary>
public sealed class PlayerActCheckPlayerCollide
{
    public float fStartFrame;
    public float fEndFrame;
    public float fWidth;
    public float fMargin;
}
