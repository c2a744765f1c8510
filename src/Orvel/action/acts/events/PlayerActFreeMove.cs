using System.Xml;

namespace Orvel;

/// <summary>For these frames the act lets the character be steered.</summary>
public sealed class PlayerActFreeMove : IActEvent
{
    /// <summary>
    /// The slot of the button that steers the character by being dragged; 0 for the usual movement input, -1 for none.
    /// </summary>
    public int nInputIndex0;

    /// <summary>Like <see cref="nInputIndex0"/>; used while that input gives no direction.</summary>
    public int nInputIndex1 = -1;
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>Factor on the walking speed along x.</summary>
    public float fSpeedMulx;

    /// <summary>Factor on the walking speed along z.</summary>
    public float fSpeedMulz;
    public bool bAutoTurn;

    /// <summary>
    /// Whether the character walks ahead when no input gives a direction. Works only if <see cref="nInputIndex1"/> is
    /// not -1.
    /// </summary>
    public bool bMoveWithoutInput;

    /// <summary>
    /// Whether an attacking AI steers toward its target during these frames, if the distance is between
    /// <see cref="fAIHint_RangeMin"/> and <see cref="fAIHint_RangeMax"/>; see
    /// <see cref="PlayerObj.UpdateActFreeMove"/>.
    /// </summary>
    public bool bAIHint;

    /// <summary>Whether an AI without a target looks for one during these frames.</summary>
    public bool bAIHint_EnsureTarget;
    public float fAIHint_RangeMin;
    public float fAIHint_RangeMax;

    public void ParseXml(XmlElement el)
    {
        nInputIndex0 = el.Int("InputButton");
        nInputIndex1 = el.Int("InputButton2", -1);
        (fStartFrame, fEndFrame) = el.Span();
        float[] speed = el.Floats("SpeedMul");
        fSpeedMulx = speed.Length is 1 or 2 ? speed[0] : 0;
        fSpeedMulz = speed.Length is 1 or 2 ? speed[^1] : 0;
        bAutoTurn = el.Int("AutoTurn") == 1;
        bMoveWithoutInput = el.Int("MoveWithoutInput") == 1;
        if (el.Descendant("AIHint") is not { } hint)
            return;

        var range = hint.Vec2("Range");
        bAIHint = true;
        bAIHint_EnsureTarget = hint.On("EnsureTarget");
        fAIHint_RangeMin = range.X;
        fAIHint_RangeMax = range.Y;
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInHalfOpen(fStartFrame, fEndFrame);
}
