namespace Vorn;

/// <summary>Gives the renderers of its node, and of those below, an order among canvases.</summary>
public sealed class DrawGroup : Component
{
    [Data]
    public int Order { get; set; }

    internal override void Join() => Engine.Current?.Drawing.Groups.Add(this);

    internal override void Leave() => Engine.Current?.Drawing.Groups.Remove(this);
}
