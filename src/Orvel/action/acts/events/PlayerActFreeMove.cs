namespace Orvel;

/// <summary>For these frames the act lets the character be steered.</summary>
public sealed class PlayerActFreeMove
{
    /// <summary>Skill buttons whose drag steers, 0 for the joystick; the second counts when the first gives nothing. -1 for none.</summary>
    public int nInputIndex0, nInputIndex1 = -1;
    public float fStartFrame, fEndFrame;
    public float fSpeedMulx, fSpeedMulz;
    public bool bAutoTurn, bMoveWithoutInput;
    /// <summary>Only the AI looks at the hints.</summary>
    public bool bAIHint, bAIHint_EnsureTarget;
    public float fAIHint_RangeMin, fAIHint_RangeMax;
}
