namespace Orvel;

/// <summary>For these frames the character is invincible.</summary>
public sealed class PlayerActInvincipal
{
    public float fStartFrame;
    public float fEndFrame;
}
