namespace Orvel;

/// <summary>For these frames the character turns towards its target.</summary>
public sealed class PlayerActRotateFaceToTarget
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>In degrees a second.</summary>
    public float fTurnSpeed;

    /// <summary>The angle that is kept to the target, in degrees.</summary>
    public float fDelta;
}
