namespace Orvel;

/// <summary>The base of what fits the root canvas to the screen, and again when the window has another size.</summary>
public abstract class UIRootCanvasRule : Component
{
    /// <summary>Width by height up to which a screen counts as narrow.</summary>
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
