namespace Orvel;

/// <summary>How a grab ends.</summary>
public sealed class PlayerActGrabEndConf
{
    /// <summary>The victim looks the same way as the holder, not the opposite way.</summary>
    public bool bInvertFace;
}
