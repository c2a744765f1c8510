namespace Orvel;

/// <summary>
/// Stretches a part of an overlay to the exact shape of the view. Parts that show a snapshot of the scene need this.
/// All others keep their proportions and may reach beyond the view.
/// </summary>
public sealed class EfFitView : Component
{
    protected override void OnEnabled() => Fit();

    protected override void OnLateStep() => Fit();

    void Fit() => Node.LocalScale = EfOverlayRoot.StretchToView;
}
