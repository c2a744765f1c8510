namespace Vorn;

/// <summary>Cuts off the graphics below its node at the edges of the node's rectangle.</summary>
public sealed class ClipArea : Component
{
    internal override void Join() => Engine.Current?.Canvases.AllChanged();

    internal override void Leave() => Engine.Current?.Canvases.AllChanged();
}
