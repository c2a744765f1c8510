namespace Orvel;

/// <summary>
/// Keeps the top of a narrow screen free for its notch if <see cref="ClientSettings.bEnableNotchOnCanvas"/> is set.
/// </summary>
public sealed class UIRootCanvasNotchAdapt : UIRootCanvasRule
{
    public override void Refit()
    {
        if (Node.Get<Canvas>() == null)
            return;

        // The root canvas always covers the whole view, so the node below it that carries the screens is made smaller.
        var fitted = Node.Above<Canvas>() == null ? Node.Find("Canvas_Fit") : Node;
        if (fitted?.Get<UiRect>() is not { } rect)
            return;

        float notch = ClientSettings.bEnableNotchOnCanvas && IsNarrow ? ClientSettings.fNotchWidth : 0;
        rect.SizeOffset = new(0, -notch);
        fitted.LocalPosition = new(0, -0.5f * notch, 0);
    }
}
