namespace Orvel;

/// <summary>For these frames the character turns towards its target.</summary>
public sealed class PlayerActRotateFaceToTarget
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>In degrees a second, and the angle that is kept to the target.</summary>
    public float fTurnSpeed;
    public float fDelta;
}
