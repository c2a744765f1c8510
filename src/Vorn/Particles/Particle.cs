namespace Vorn;

/// <summary>
/// One living particle, in the space of its system. Colour and size are those of its birth; how they change over its
/// life is applied when it is drawn.
/// </summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public Color Color;

    /// <summary>
    /// Its width in metres, or the scale of its <see cref="Particles.DrawMesh"/>; without the node's scale.
    /// </summary>
    public float Size;

    /// <summary>Degrees.</summary>
    public float Turn;

    /// <summary>Seconds since its birth.</summary>
    public float Age;

    /// <summary>The <see cref="Age"/> at which it dies.</summary>
    public float Lifetime;

    /// <summary>A number of its own that stays the same all its life.</summary>
    public uint Seed;
}
