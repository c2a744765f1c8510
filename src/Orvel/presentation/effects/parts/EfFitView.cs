namespace Orvel;

/// <summary>
/// Stretches a part of an overlay to the exact shape of the view, which a snapshot of the scene needs. All other parts
/// keep their proportions and may reach beyond the view.
/// </summary>
public sealed class EfFitView : Component
{
    protected override void OnEnabled() => Fit();

    protected override void OnLateStep() => Fit();

    void Fit() => Node.LocalScale = EfOverlayRoot.StretchToView;
}
