namespace Vorn;

public enum ParticleSpace { Local, World, Custom }
public enum ParticleShape { Point, Sphere, Cone, Box, Line }
public enum ParticleDraw { Billboard, Stretched, Mesh }

public struct Particle
{
    public Vector3 Position, Velocity;
    public Color Color;
    public float Size, Turn, Age, Lifetime;
    public uint Seed;
}

[Record]
public struct ParticleBurst
{
    public float Time;
    public FloatRange Count;
}

/// <summary>A particle system with a stream of its own, so what is on screen never shifts the game's draws.</summary>
public sealed partial class Particles : Component
{
    public float Time { get; set; }
    [Data] public float Speed { get; set; } = 1f;
    [Data] public float Duration { get; set; } = 1f;
    [Data] public bool Loop { get; set; }
    [Data] public bool Emitting { get; set; } = true;
    [Data] public int MaxCount { get; set; } = 100;
    public int Count => 0;
    [Data] public uint Seed { get; set; } = 1;
    [Data] public ParticleSpace Space { get; set; }
    [Data] public Node? CustomSpace { get; set; }
    [Data] public FloatRange RateOverTime { get; set; }
    [Data] public FloatRange RateOverDistance { get; set; }
    [Data] public FloatRange StartLifetime { get; set; } = 1f;
    [Data] public float RateOverTimeFactor { get; set; } = 1f;
    [Data] public float RateOverDistanceFactor { get; set; } = 1f;
    [Data] public List<ParticleBurst> Bursts { get; set; } = [];
    [Data] public FloatRange StartSpeed { get; set; } = 1f;
    [Data] public FloatRange StartSize { get; set; } = 0.1f;
    [Data] public FloatRange StartTurn { get; set; }
    [Data] public Color StartColor { get; set; } = Color.White;
    [Data] public Color StartColorB { get; set; } = Color.White;
    [Data] public float Gravity { get; set; }
    [Data] public ParticleShape Shape { get; set; }
    [Data] public Vector3 ShapeSize { get; set; } = Vector3.One;
    [Data] public float ShapeAngle { get; set; } = 25f;
    [Data] public Curve? SizeOverLife { get; set; }
    [Data] public Gradient? ColorOverLife { get; set; }
    [Data] public float TurnSpeed { get; set; }
    [Data] public float Drag { get; set; }
    [Data] public int SheetColumns { get; set; } = 1;
    [Data] public int SheetRows { get; set; } = 1;
    [Data] public ParticleDraw Draw { get; set; }
    [Data] public float Stretch { get; set; } = 0.1f;

    public void Play(bool children = true) { }
    public void Halt(bool children = true) { }
    public void Emit(int n) { }
    public void Simulate(float seconds, bool children, bool restart) { }
    public int Read(Particle[] into) => 0;
    /// <summary>Particles that are not written die.</summary>
    public void Write(Particle[] from, int count) { }
}
