namespace Vorn;

/// <summary>
/// A particle system on engine time. It has a random generator of its own, so that effects never change the game's
/// random numbers. It keeps its state while its node is inactive.
/// </summary>
public sealed partial class Particles : Component
{
    /// <summary>
    /// Seconds since the start of the round, in the system's own time; <see cref="Speed"/> sets how fast that runs.
    /// </summary>
    public float Time { get; set; }

    [Data]
    public float Speed { get; set; } = 1f;

    /// <summary>
    /// Seconds of a round. Particles are made for this long; with <see cref="Loop"/> the next round follows.
    /// </summary>
    [Data]
    public float Duration { get; set; } = 1f;

    [Data]
    public bool Loop { get; set; }

    /// <summary>If false, only <see cref="Emit"/> makes particles.</summary>
    [Data]
    public bool Emitting { get; set; } = true;

    [Data]
    public int MaxCount { get; set; } = 100;
    public int Count => count;

    /// <summary>Seeds the random numbers at each start. With 0, they are different each time.</summary>
    [Data]
    public uint Seed { get; set; }

    [Data]
    public ParticleSpace Space { get; set; }

    [Data]
    public Node? CustomSpace { get; set; }

    /// <summary>Particles a second.</summary>
    [Data]
    public FloatRange RateOverTime { get; set; }

    /// <summary>Particles for each metre that the node moves.</summary>
    [Data]
    public FloatRange RateOverDistance { get; set; }

    [Data]
    public float RateOverTimeFactor { get; set; } = 1f;

    [Data]
    public float RateOverDistanceFactor { get; set; } = 1f;

    [Data]
    public List<ParticleBurst> Bursts { get; set; } = [];

    [Data]
    public FloatRange StartLifetime { get; set; } = 1f;

    [Data]
    public FloatRange StartSpeed { get; set; } = 1f;

    [Data]
    public FloatRange StartSize { get; set; } = 0.1f;

    [Data]
    public FloatRange StartTurn { get; set; }

    /// <summary>Each particle starts with a random mixture of this and <see cref="StartColorB"/>.</summary>
    [Data]
    public Color StartColor { get; set; } = Color.White;

    [Data]
    public Color StartColorB { get; set; } = Color.White;

    [Data]
    public ParticleShape Shape { get; set; }

    /// <summary>The whole extent; spheres and cones take their diameter from x, lines their length.</summary>
    [Data]
    public Vector3 ShapeSize { get; set; } = Vector3.One;

    /// <summary>Degrees between the middle and the side of a cone.</summary>
    [Data]
    public float ShapeAngle { get; set; } = 25f;

    /// <summary>Metres a second squared, downwards in the world.</summary>
    [Data]
    public float Gravity { get; set; }

    /// <summary>Slows particles down: with 0.1, they lose about a tenth of their speed in a second.</summary>
    [Data]
    public float Drag { get; set; }

    /// <summary>Degrees a second.</summary>
    [Data]
    public float TurnSpeed { get; set; }

    /// <summary>
    /// The fraction of its speed with which a particle comes back from the ground; 0: it falls through.
    /// </summary>
    [Data]
    public float Bounce { get; set; }

    /// <summary>
    /// Layers that count as ground for <see cref="Bounce"/>. The system looks for the ground below its node once, when
    /// it starts.
    /// </summary>
    [Data]
    public string[] GroundLayers { get; set; } = ["Ground"];

    [Data]
    public Curve? SizeOverLife { get; set; }

    [Data]
    public Gradient? ColorOverLife { get; set; }

    /// <summary>
    /// The texture is a sheet of pictures. Each particle shows them one after the other during its life, from the upper
    /// left.
    /// </summary>
    [Data]
    public int SheetColumns { get; set; } = 1;

    [Data]
    public int SheetRows { get; set; } = 1;

    [Data]
    public ParticleDraw Draw { get; set; }

    /// <summary>Makes a stretched particle longer, by the distance that it flies in this many seconds.</summary>
    [Data]
    public float Stretch { get; set; } = 0.1f;

    /// <summary>The mesh of each particle for <see cref="ParticleDraw.Mesh"/>, scaled by the particle's size.</summary>
    [Data]
    public Mesh? DrawMesh { get; set; }

    /// <summary>Starts a round, or goes on with one that was held by <see cref="Simulate"/>.</summary>
    public void Play(bool children = true) => Each(children, static (system, _) => system.Start(), 0);

    /// <summary>
    /// Makes no more particles; the living ones fly on. Does nothing to a system that <see cref="Simulate"/> holds.
    /// </summary>
    public void Halt(bool children = true) =>
        Each(children, static (system, _) => system.run = system.run == Phase.Held ? Phase.Held : Phase.Ending, 0);

    /// <summary>
    /// Makes this many particles now, even if the system does not play. Stops at <see cref="MaxCount"/>.
    /// </summary>
    public void Emit(int n)
    {
        if (run == Phase.Ready)
            run = Phase.Ending;
        Make(n);
    }

    /// <summary>
    /// Moves on by this many seconds of its own time at once, 100 at most, and then holds still until
    /// <see cref="Play"/>. A restart begins without particles.
    /// </summary>
    public void Simulate(float seconds, bool children, bool restart) =>
        Each(
            children,
            restart ? static (system, s) => system.Leap(s, true) : static (system, s) => system.Leap(s, false),
            seconds
        );

    /// <summary>
    /// Copies the living particles into the array, the oldest first, as many as fit. Returns how many it copied.
    /// </summary>
    public int Read(Particle[] into)
    {
        int n = Math.Min(count, into.Length);
        Array.Copy(live, into, n);
        return n;
    }

    /// <summary>
    /// Replaces the living particles by the first <paramref name="count"/> of these, as far as there is room.
    /// </summary>
    public void Write(Particle[] from, int count)
    {
        this.count = Math.Clamp(count, 0, Math.Min(live.Length, from.Length));
        Array.Copy(from, live, this.count);
    }

    void Each(bool children, Action<Particles, float> what, float value)
    {
        if (!children || Node is null)
        {
            what(this, value);
            return;
        }
        var systems = Lists<Particles>.Rent();
        Node.AllBelow(systems, true);
        foreach (var system in systems)
            what(system, value);
        Lists<Particles>.Return(systems);
    }

    // A system plays from its first activation on.
    internal override void Join()
    {
        lastPlace = null; // moves of the inactive node leave no trail
        if (run == Phase.Fresh)
            Start();
        Engine.Current?.Systems.Add(this);
    }

    internal override void StartOver()
    {
        run = Phase.Fresh;
        count = 0;
    }

    internal override void Leave() => Engine.Current?.Systems.Remove(this);
}
