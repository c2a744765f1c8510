namespace Vorn;

/// <summary>One living particle, in the space of its system. Colour and size are those of its birth; their course over its life comes on top when it is drawn.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public Color Color;

    /// <summary>Turn in degrees, age and lifetime in seconds.</summary>
    public float Size;
    public float Turn;
    public float Age;
    public float Lifetime;

    /// <summary>A number of its own that stays the same all its life.</summary>
    public uint Seed;
}
