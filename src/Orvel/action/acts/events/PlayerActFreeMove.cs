namespace Orvel;

/// <summary>For these frames the act lets the character be steered.</summary>
public sealed class PlayerActFreeMove
{
    /// <summary>The slot whose button steers by its drag; 0 for the joystick, -1 for none.</summary>
    public int nInputIndex0;

    /// <summary>Likewise, for when the first gives no direction.</summary>
    public int nInputIndex1 = -1;
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>Factor on the walking speed along x.</summary>
    public float fSpeedMulx;

    /// <summary>Factor on the walking speed along z.</summary>
    public float fSpeedMulz;
    public bool bAutoTurn;
    public bool bMoveWithoutInput;

    /// <summary>An AI steers toward its target meanwhile, when that is within the range below.</summary>
    public bool bAIHint;

    /// <summary>An AI without a target looks for one.</summary>
    public bool bAIHint_EnsureTarget;
    public float fAIHint_RangeMin;
    public float fAIHint_RangeMax;
}
