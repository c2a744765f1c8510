namespace Orvel;

/// <summary>Scales the root canvas by the screen's height, or by its width when the screen is narrow.</summary>
public sealed class UIRootCanvasFitiPad : UIRootCanvasRule
{
    public override void Refit()
    {
        if (Node.Get<Canvas>() != null && Node.Get<CanvasFit>() is { } scaler)
            scaler.MatchHeight = IsNarrow ? 0 : 1;
    }
}
