namespace Vorn;

/// <summary>Fades the graphics at its node and below, and can make pointers ignore them.</summary>
public sealed class CanvasGroup : Component
{
    [Data]
    public float Alpha { get; set; } = 1f;

    [Data]
    public bool TakesPointer { get; set; } = true;

    internal override void Join() => Engine.Current?.Canvases.AllChanged();

    internal override void Leave() => Engine.Current?.Canvases.AllChanged();
}
