namespace Vorn;

/// <summary>Fades everything below it, and can close it to pointers.</summary>
public sealed class CanvasGroup : Component
{
    [Data]
    public float Alpha { get; set; } = 1f;

    [Data]
    public bool TakesPointer { get; set; } = true;

    internal override void Join() => Engine.Current?.Canvases.AllChanged();

    internal override void Leave() => Engine.Current?.Canvases.AllChanged();
}
