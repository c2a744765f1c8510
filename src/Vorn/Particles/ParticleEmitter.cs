namespace Vorn;

// How particles are made and how they move.
public sealed partial class Particles
{
    enum Phase : byte
    {
        /// <summary>It has not played since it was made or renewed.</summary>
        Fresh,

        /// <summary>It has ended, and no particle is left.</summary>
        Ready,
        Playing,

        /// <summary>It makes no more particles; the living ones fly on.</summary>
        Ending,

        /// <summary>Nothing moves.</summary>
        Held,
    }

    /// <summary>
    /// The longest step in seconds that <see cref="Leap"/> takes; longer ones would leave gaps in trails.
    /// </summary>
    const float LeapStep = 1f / 30f;
    const int MaxLeaps = 3000;
    const float GroundReach = 20f;

    Particle[] live = [];
    int count;
    Phase run;
    uint random;

    /// <summary>The fraction of a particle that is due by the rates but not made yet.</summary>
    float owed;
    Vector3? lastPlace;

    /// <summary>The ground's height in the world; NaN when there is none to bounce off.</summary>
    float ground = float.NaN;

    void Start()
    {
        if (run is Phase.Playing)
            return;

        if (run is not Phase.Held)
            Begin();
        run = Phase.Playing;
    }

    void Begin()
    {
        Time = 0;
        owed = 0;
        lastPlace = null;
        random = Seed != 0 ? Seed : Engine.Current?.NextSeed() ?? 1;
        ground = FindGround();
    }

    float FindGround()
    {
        if (Bounce <= 0 || Node is null)
            return float.NaN;

        // The ray begins a little above the node, since a system may start on the ground itself.
        return Physics.Ray(
            Node.Position + Vector3.UnitY * 0.5f,
            -Vector3.UnitY,
            GroundReach,
            Layers.Mask(GroundLayers),
            out var hit
        )
            ? hit.Point.Y
            : float.NaN;
    }

    /// <summary>Moves on by this many seconds at once, 100 at most, and then holds still.</summary>
    void Leap(float seconds, bool restart)
    {
        if (restart)
        {
            count = 0;
            Begin();
        }
        run = Phase.Playing;
        for (int i = 0; seconds > 0 && i < MaxLeaps; i++, seconds -= LeapStep)
            Move(Math.Min(seconds, LeapStep));
        run = Phase.Held;
    }

    /// <summary>Moves on by one frame of engine time. Only the engine calls it.</summary>
    internal void Advance(float delta)
    {
        float step = delta * Speed;
        if (step > 0 && run is Phase.Playing or Phase.Ending)
            Move(step);
    }

    void Move(float step)
    {
        Fly(step);
        float before = Time;
        Time += step;
        if (run == Phase.Playing)
        {
            if (Emitting)
                MakeDue(before, step);
            else
                lastPlace = null;
            if (Loop && Time >= Duration)
                Time = Duration > 0 ? Time % Duration : 0;
        }
        if (count == 0 && (run == Phase.Ending || (!Loop && Time >= Duration)))
            run = Phase.Ready;
    }

    void Fly(float step)
    {
        var pull = new Vector3(0, -Gravity * step, 0);
        if (Gravity != 0 && Frame is { } frame)
            pull = Space == ParticleSpace.Local ? frame.DirToLocal(pull) : Vector3.TransformNormal(pull, frame.ToLocal);
        float kept = Math.Max(0, 1 - Drag * step);
        float turn = TurnSpeed * step;
        int n = 0;
        for (int i = 0; i < count; i++)
        {
            ref var p = ref live[i];
            p.Age += step;
            if (p.Age >= p.Lifetime)
                continue;

            p.Velocity = p.Velocity * kept + pull;
            p.Position += p.Velocity * step;
            p.Turn += turn;
            if (n != i)
                live[n] = p;
            n++;
        }
        count = n;
        if (!float.IsNaN(ground))
            Rebound();
    }

    void Rebound()
    {
        var frame = Frame;
        for (int i = 0; i < count; i++)
        {
            ref var p = ref live[i];
            var at = frame?.PointToWorld(p.Position) ?? p.Position;
            if (at.Y >= ground)
                continue;

            var way = frame?.DirToWorld(p.Velocity) ?? p.Velocity;
            if (way.Y >= 0)
                continue;

            at.Y = ground;
            way = new Vector3(way.X, -way.Y, way.Z) * Bounce;
            p.Position = frame?.PointToLocal(at) ?? at;
            p.Velocity = frame?.DirToLocal(way) ?? way;
        }
    }

    void MakeDue(float before, float step)
    {
        if (Loop || before < Duration)
        {
            owed += RateOverTime.At(Draw01()) * RateOverTimeFactor * Math.Min(step, Loop ? step : Duration - before);
            var way = Vector3.Zero;
            if (RateOverDistance.High * RateOverDistanceFactor > 0)
            {
                var place = Node.Position;
                way = place - (lastPlace ?? place);
                owed += RateOverDistance.At(Draw01()) * RateOverDistanceFactor * way.Length();
                lastPlace = place;
            }
            int due = (int)Math.Min(owed, MaxCount);
            owed = owed > MaxCount ? 0 : owed - due;
            Make(due, way);
        }
        for (int i = 0; i < Bursts.Count; i++)
        {
            var burst = Bursts[i];
            bool now = burst.Time >= before && burst.Time < before + step;
            // If the round ends within this step, the bursts at the start of the next round come now, too.
            bool next = Loop && Duration > 0 && burst.Time < Duration && burst.Time < before + step - Duration;
            if (now || next)
                Make(Num.Round(burst.Count.At(Draw01())));
        }
    }

    /// <param name="n">How many.</param>
    /// <param name="way">
    /// How the node has moved in this step. The new particles are spread along this way, the last at its end, unless
    /// they live in the node's own space.
    /// </param>
    void Make(int n, Vector3 way = default)
    {
        int room = Math.Max(0, MaxCount);
        if (live.Length < room)
            Array.Resize(ref live, room);
        n = Math.Min(n, room - count);
        if (n <= 0)
            return;

        if (random == 0)
            random = Seed != 0 ? Seed : 1;

        var frame = Frame;
        bool own = Space == ParticleSpace.Local;
        var toWorld = own ? Matrix4x4.Identity : Node.ToWorld;
        var turn = own ? Quaternion.Identity : Node.Rotation;
        float scale = own ? 1 : Node.WorldScale.Y;
        var apart = way / n;
        for (; n > 0; n--)
        {
            ref var p = ref live[count++];
            p = new()
            {
                Seed = Next(),
                Lifetime = StartLifetime.At(Draw01()),
                Size = StartSize.At(Draw01()),
                Turn = StartTurn.At(Draw01()),
            };
            p.Color = Color.Lerp(StartColor, StartColorB, Draw01());
            Place(ref p, StartSpeed.At(Draw01()));
            if (own)
                continue;

            p.Position = Vector3.Transform(p.Position, toWorld) - apart * (n - 1);
            p.Velocity = Vector3.Transform(p.Velocity, turn) * scale;
            if (frame == null)
                continue;

            p.Position = frame.PointToLocal(p.Position);
            p.Velocity = Vector3.TransformNormal(p.Velocity, frame.ToLocal);
        }
    }

    /// <summary>Sets position and velocity, in the node's own space.</summary>
    void Place(ref Particle p, float speed)
    {
        var way = Vector3.UnitZ;
        switch (Shape)
        {
            case ParticleShape.Sphere:
                way = Direction(-1, out _);
                p.Position = way * (MathF.Cbrt(Draw01()) * ShapeSize.X * 0.5f);
                break;
            case ParticleShape.Cone:
                way = Direction(MathF.Cos(ShapeAngle * Num.DegToRad), out var side);
                // A particle starts on the side to which it flies: the cone opens like a jet.
                p.Position = side * (MathF.Sqrt(Draw01()) * ShapeSize.X * 0.5f);
                break;
            case ParticleShape.Box:
                p.Position = new Vector3(Draw01() - 0.5f, Draw01() - 0.5f, Draw01() - 0.5f) * ShapeSize;
                break;
            case ParticleShape.Line:
                p.Position.X = (Draw01() - 0.5f) * ShapeSize.X;
                break;
        }
        p.Velocity = way * speed;
    }

    /// <summary>
    /// A random direction whose z is at least <paramref name="lowest"/>; all of these are equally likely.
    /// <paramref name="side"/> is its direction in the xy plane, with length 1.
    /// </summary>
    Vector3 Direction(float lowest, out Vector3 side)
    {
        float z = lowest + (1 - lowest) * Draw01();
        float round = Draw01() * MathF.Tau;
        float flat = MathF.Sqrt(Math.Max(0, 1 - z * z));
        side = new(MathF.Cos(round), MathF.Sin(round), 0);
        return side * flat + Vector3.UnitZ * z;
    }

    /// <summary>The node in whose space the particles live; null for the world.</summary>
    internal Node? Frame =>
        Space switch
        {
            ParticleSpace.Local => Node,
            ParticleSpace.Custom when CustomSpace.IsAlive() => CustomSpace,
            _ => null,
        };

    /// <summary>The next number of the system's own random stream.</summary>
    uint Next()
    {
        random = random * 747796405u + 2891336453u;
        uint mixed = (random >> (int)((random >> 28) + 4) ^ random) * 277803737u;
        return mixed >> 22 ^ mixed;
    }

    float Draw01() => (Next() >> 8) * (1f / (1 << 24));

    internal ReadOnlySpan<Particle> Living => live.AsSpan(0, count);
}
