namespace Orvel;

/// <summary>For these frames the act lets the character be steered.</summary>
public sealed class PlayerActFreeMove
{
    /// <summary>Skill buttons whose drag steers, 0 for the joystick; the second counts when the first gives nothing. -1 for none.</summary>
    public int nInputIndex0;
    public int nInputIndex1 = -1;
    public float fStartFrame;
    public float fEndFrame;
    public float fSpeedMulx;
    public float fSpeedMulz;
    public bool bAutoTurn;
    public bool bMoveWithoutInput;

    /// <summary>Only the AI looks at the hints.</summary>
    public bool bAIHint;
    public bool bAIHint_EnsureTarget;
    public float fAIHint_RangeMin;
    public float fAIHint_RangeMax;
}
