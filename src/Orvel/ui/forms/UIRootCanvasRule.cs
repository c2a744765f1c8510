namespace Orvel;

/// <summary>
/// The base of components that fit the root canvas to the screen, and do so again when the window is resized.
/// </summary>
public abstract class UIRootCanvasRule : Component
{
    /// <summary>The width divided by the height, up to which a screen counts as narrow.</summary>
    public float fMaxAspectRatio = 0.5525f;

    protected bool IsNarrow => (float)Draw.PixelWidth / Draw.PixelHeight <= fMaxAspectRatio;

    protected override void OnEnabled()
    {
        Draw.Resized += Refit;
        Refit();
    }

    protected override void OnDisabled() => Draw.Resized -= Refit;

    public abstract void Refit();
}
