namespace Vorn;

/// <summary>
/// A sun, which shines along its node's forward axis, or a lamp at its node. The sample game's characters are lit by
/// lamps, but not by the sun: their materials have a light of their own instead.
/// </summary>
public sealed class Light : Component
{
    [Data]
    public LightKind Kind { get; set; }

    [Data]
    public Color Color { get; set; } = Color.White;

    [Data]
    public float Strength { get; set; } = 1f;

    [Data]
    public float Range { get; set; } = 10f;

    [Data]
    public ShadowKind Shadow { get; set; }

    internal override void Join() => Engine.Current?.Drawing.Lights.Add(this);

    internal override void Leave() => Engine.Current?.Drawing.Lights.Remove(this);
}
