namespace Orvel;

/// <summary>Scales the root canvas by the screen's height, or by its width when the screen is narrow.</summary>
public sealed class UIRootCanvasFitiPad : Component
{
    /// <summary>Width by height up to which a screen counts as narrow.</summary>
    public float fMaxAspectRatio = 0.5525f;

    protected override void OnCreated() => Refit();
    protected override void OnEnabled() => Draw.Resized += Refit;
    protected override void OnDisabled() => Draw.Resized -= Refit;

    public void Refit()
    {
        if (Node.Get<Canvas>() != null && Node.Get<CanvasScaler>() is { } scaler)
            scaler.MatchHeight = (float)Draw.PixelWidth / Draw.PixelHeight > fMaxAspectRatio ? 1 : 0;
    }
}
