namespace Orvel;

/// <summary>For these frames the character is not seen.</summary>
public sealed class PlayerActHideBody
{
    public float fStartFrame, fEndFrame;
    public bool bHideEffect;
}
