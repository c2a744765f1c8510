namespace Orvel;

/// <summary>
/// For a part of an overlay whose edges belong at the edges of the view, as a snapshot's do. The overlay as a whole
/// grows until it covers a window of any shape; this part is stretched to that shape instead.
/// </summary>
public sealed class EfFitView : Component
{
    protected override void OnEnabled() => Fit();

    protected override void OnLateStep() => Fit();

    void Fit() => Node.LocalScale = EfOverlayRoot.StretchToView;
}
