namespace Orvel;

/// <summary>Keeps the top of a narrow screen free for its notch.</summary>
public sealed class UIRootCanvasNotchAdapt : Component
{
    /// <summary>Width by height up to which a screen counts as narrow.</summary>
    public float fMaxAspectRatio = 0.5525f;

    protected override void OnCreated() => Refit();
    protected override void OnEnabled() => Draw.Resized += Refit;
    protected override void OnDisabled() => Draw.Resized -= Refit;

    public void Refit()
    {
        if (Node.Get<Canvas>() == null) return;
        // The root itself always covers the whole view; what its screens stand on gives way.
        var fitted = Node.Above<Canvas>() == null ? Node.Find("Canvas_Fit") : Node;
        if (fitted?.Get<UiRect>() is not { } rect) return;
        bool free = ClientSettings.bEnableNotchOnCanvas && (float)Draw.PixelWidth / Draw.PixelHeight <= fMaxAspectRatio;
        float notch = free ? ClientSettings.fNotchWidth : 0;
        rect.SizeOffset = new(0, -notch);
        fitted.LocalPosition = new(0, -0.5f * notch, 0);
    }
}
