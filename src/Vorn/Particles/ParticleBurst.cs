namespace Vorn;

/// <summary>Makes several particles at once, at the same time in each round.</summary>
[Record]
public record struct ParticleBurst
{
    public float Time;
    public FloatRange Count;
}
