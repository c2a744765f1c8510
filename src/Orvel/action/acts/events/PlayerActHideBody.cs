namespace Orvel;

/// <summary>For these frames the character is not seen.</summary>
public sealed class PlayerActHideBody
{
    public float fStartFrame;
    public float fEndFrame;
    public bool bHideEffect;
}
