namespace Vorn;

/// <summary>Clips what stands below it.</summary>
public sealed class ClipArea : Component
{
    internal override void Join() => Engine.Current?.Canvases.AllChanged();

    internal override void Leave() => Engine.Current?.Canvases.AllChanged();
}
