namespace Vorn;

/// <summary>
/// Gives the renderers at its node and below an order among the canvases, like <see cref="Canvas.Order"/>.
/// </summary>
public sealed class DrawGroup : Component
{
    [Data]
    public int Order { get; set; }

    internal override void Join() => Engine.Current?.Drawing.Groups.Add(this);

    internal override void Leave() => Engine.Current?.Drawing.Groups.Remove(this);
}
