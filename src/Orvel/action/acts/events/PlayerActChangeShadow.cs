namespace Orvel;

/// <summary>For these frames the shadow is shown or not.</summary>
public sealed class PlayerActChangeShadow
{
    public float fStartFrame;
    public float fEndFrame;
    public bool bShow = true;
}
