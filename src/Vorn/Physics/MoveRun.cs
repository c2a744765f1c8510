namespace Vorn;

/// <summary>
/// One move of a capsule. The capsule that is swept is wider than the mover by its skin, less a small margin. It stops
/// before it touches a surface, so that no sweep begins inside a solid and the mover comes to rest at exactly the same
/// position each time.
/// </summary>
ref struct MoveRun
{
    const float Margin = 0.01f;
    const float Tiny = 1e-5f;

    /// <summary>
    /// The largest number of straight stretches in one call of <see cref="GoUpright"/> or <see cref="Walk"/>.
    /// </summary>
    const int Bends = 4;

    /// <summary>
    /// A surface is at the mover's side if the y of its normal lies between minus this and this. Any other surface is
    /// below or above the mover.
    /// </summary>
    const float WallSlope = 0.1f;

    /// <summary>
    /// A walk that meets a surface at a flat angle keeps less than the whole margin to it. The angle is flat if its
    /// sine is below this.
    /// </summary>
    const float WalkSlant = 0.25f;

    /// <summary>Metres behind an edge at which a step's top is looked for.</summary>
    const float PastEdge = 0.02f;

    readonly SolidWorld world;
    readonly CapsuleMover mover;
    readonly List<MoveHit> hits;
    readonly float radius;

    /// <summary>Half the distance between the centres of the capsule's round ends.</summary>
    readonly float half;

    /// <summary>The least y of a surface's normal that still makes it ground.</summary>
    readonly float leastGround;
    readonly Vector3 start;
    Vector3 at;

    /// <summary>Whether the capsule has been pushed out of a solid; that happens at most once in a move.</summary>
    bool freed;

    public ContactSides Touches { get; private set; }
    public readonly Vector3 Moved => at - start;

    public MoveRun(CapsuleMover mover, SolidWorld world, List<MoveHit> hits)
    {
        this.mover = mover;
        this.world = world;
        this.hits = hits;
        var scale = Vector3.Abs(mover.Node.WorldScale);
        float body = mover.Radius * MathF.Max(scale.X, scale.Z);
        half = MathF.Max(mover.Height * scale.Y * 0.5f - body, 0);
        radius = MathF.Max(body + MathF.Max(mover.Skin - Margin, 0), SolidWorld.Thinnest);
        leastGround = MathF.Cos(mover.MaxSlope * Num.DegToRad) - 0.001f;
        start = mover.Node.PointToWorld(mover.Center);
        at = start;
        world.BeginMove(mover, radius, half);
    }

    /// <summary>
    /// Moves straight up or down. Any surface ends the move, except a nearly upright wall, along which it goes on.
    /// </summary>
    public void GoUpright(float way)
    {
        var left = new Vector3(0, way, 0);
        for (int bend = 0; bend < Bends && left.LengthSquared() > Tiny * Tiny; bend++)
        {
            if (!Advance(ref left, 1, out var hit))
                return;

            Note(hit);
            if (MathF.Abs(hit.Normal.Y) > WallSlope)
                return;

            left -= hit.Normal * Vector3.Dot(left, hit.Normal);
        }
    }

    /// <summary>
    /// Moves along the ground. Ramps do not shorten the horizontal distance, and walls turn the move aside. With
    /// <paramref name="steps"/>, it also climbs over low edges.
    /// </summary>
    public void Walk(Vector3 way, bool steps)
    {
        var lastWall = Vector3.Zero;
        var left = way;
        for (int bend = 0; bend < Bends && left.LengthSquared() > Tiny * Tiny; bend++)
        {
            float length = left.Length();
            if (!Advance(ref left, WalkSlant, out var hit))
                return;

            way *= left.Length() / length;
            var normal = hit.Normal;
            if (normal.Y >= leastGround)
            {
                Note(hit);
                left = left with { Y = -(normal.X * left.X + normal.Z * left.Z) / normal.Y };
                continue;
            }
            if (steps && StepOnto(hit, left with { Y = 0 }))
                return;

            Note(hit);
            // Each wall deflects the move as it was asked for. Deflecting what the last wall has already deflected
            // would lead back out of a corner.
            var wall = Num.Unit(normal with { Y = 0 });
            left = way - wall * MathF.Min(Vector3.Dot(way, wall), 0);
            if (wall == Vector3.Zero || Vector3.Dot(left, lastWall) < -Tiny)
                return;

            lastWall = wall;
        }
    }

    /// <summary>
    /// Casts a ray down just past an edge. If it hits walkable ground within a step's height, tries to step up and go on
    /// from there.
    /// </summary>
    bool StepOnto(in RayHit edge, Vector3 way)
    {
        float floor = at.Y - half - radius - Margin;
        var above = edge.Point + Num.Unit(way) * PastEdge;
        above.Y = floor + mover.StepHeight + Margin;
        if (
            mover.StepHeight <= 0
            || !world.LookDown(above, mover.StepHeight, out var top)
            || top.Normal.Y < leastGround
        )
            return false;

        var before = at;
        var rise = new Vector3(0, top.Point.Y - floor, 0);
        if (!Advance(ref rise, 1, out _))
        {
            var up = at;
            Walk(way, false); // there may be a wall beside the step
            if ((at - up).LengthSquared() > Tiny * Tiny)
                return true;
        }
        at = before;
        return false;
    }

    /// <summary>
    /// Moves by <paramref name="left"/>, but stops if a surface is in the way. Then it returns true, with the rest of
    /// the way in <paramref name="left"/>.
    /// <para>
    /// The capsule stops a margin away from the surface. If the sine of the angle at which it meets the surface is
    /// below <paramref name="leastSlant"/>, it keeps less than the margin: otherwise it would stop much too early.
    /// </para>
    /// </summary>
    bool Advance(ref Vector3 left, float leastSlant, out RayHit hit)
    {
        float length = left.Length();
        var dir = left / length;
        bool met = world.Sweep(at, dir, length + Margin / leastSlant, out hit, out bool inside);
        if (inside && !freed)
        {
            freed = true;
            at = world.PushOut(at, Margin);
            met = world.Sweep(at, dir, length + Margin / leastSlant, out hit, out _);
        }
        float free = length;
        if (met)
            free = hit.Distance - Margin / MathF.Max(-Vector3.Dot(dir, hit.Normal), leastSlant);
        if (free >= length)
        {
            at += left;
            left = Vector3.Zero;
            return false;
        }
        free = MathF.Max(free, 0);
        at += dir * free;
        left = dir * (length - free);
        return true;
    }

    void Note(in RayHit hit)
    {
        Touches |=
            hit.Normal.Y > WallSlope ? ContactSides.Below
            : hit.Normal.Y < -WallSlope ? ContactSides.Above
            : ContactSides.Sides;
        for (int i = 0; i < hits.Count; i++)
            if (hits[i].Solid == hit.Solid)
                return;
        hits.Add(
            new MoveHit
            {
                Solid = hit.Solid,
                Point = hit.Point,
                Normal = hit.Normal,
            }
        );
    }
}
