namespace Vorn;

/// <summary>Particles that come all at once, at a time of each round.</summary>
[Record]
public record struct ParticleBurst
{
    public float Time;
    public FloatRange Count;
}
