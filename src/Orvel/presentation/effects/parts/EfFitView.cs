namespace Orvel;

/// <summary>
/// Stretches a part of an overlay to the exact shape of the view, as a snapshot of the scene needs it. Parts without
/// this component keep their proportions, and may reach beyond the view.
/// </summary>
public sealed class EfFitView : Component
{
    protected override void OnEnabled() => Fit();

    protected override void OnLateStep() => Fit();

    void Fit() => Node.LocalScale = EfOverlayRoot.StretchToView;
}
