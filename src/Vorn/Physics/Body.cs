namespace Vorn;

/// <summary>
/// A simple prop: it flies when pushed, bounces off walls, and lies where it lands, as high over the ground as it lay
/// before.
/// </summary>
public sealed class Body : Component
{
    const float Gravity = -9.81f;

    /// <summary>
    /// The fraction of its speed that remains when it bounces off a wall, and of its falling speed when it bounces off
    /// the ground.
    /// </summary>
    const float Bounce = 0.4f;

    /// <summary>The fraction of its speed along the ground that it keeps when it lands.</summary>
    const float Slide = 0.5f;

    /// <summary>
    /// The prop's rays begin this many metres above its node. The prop also turns back about this far from a wall.
    /// </summary>
    const float Reach = 0.3f;

    /// <summary>The length in metres of the ray with which <see cref="Push"/> looks for the ground below.</summary>
    const float Deepest = 100;

    /// <summary>Metres a second. A prop that would bounce off the ground more slowly than this stays there.</summary>
    const float RestSpeed = 0.5f;
    const float LeastMass = 0.01f;

    static readonly RayHit[] hits = new RayHit[8];

    Vector3 speed;

    /// <summary>How many metres above the ground its node was before the push.</summary>
    float height;
    bool flies;

    [Data]
    public float Mass { get; set; } = 1f;

    /// <summary>Gives the prop an impulse. <paramref name="at"/> makes no difference.</summary>
    public void Push(Vector3 force, Vector3 at)
    {
        if (!IsLive)
            return;

        if (!flies)
            height = Meets(Node.Position + new Vector3(0, Reach, 0), -Vector3.UnitY, Deepest, out var ground)
                ? ground.Distance - Reach
                : 0;
        speed += force / MathF.Max(Mass, LeastMass);
        flies = true;
    }

    internal override void StartOver()
    {
        speed = default;
        flies = false;
    }

    protected internal override void OnStep()
    {
        if (!flies)
            return;

        speed.Y += Gravity * Clock.Delta;
        var flat = speed with { Y = 0 } * Clock.Delta;
        var at = Node.Position + new Vector3(0, Reach, 0);
        if (Meets(at, flat, flat.Length() + Reach, out var wall))
        {
            speed = Num.Reflect(speed, wall.Normal) * Bounce;
            flat = default;
        }
        at += flat;
        float fall = speed.Y * Clock.Delta;
        if (fall < 0 && Meets(at, -Vector3.UnitY, Reach + height - fall, out var ground))
        {
            Node.Position = ground.Point + new Vector3(0, height, 0);
            speed = new Vector3(speed.X * Slide, -speed.Y * Bounce, speed.Z * Slide);
            flies = speed.LengthSquared() > RestSpeed * RestSpeed;
            if (!flies)
                speed = default;
            return;
        }
        Node.Position = at + new Vector3(0, fall - Reach, 0);
    }

    /// <summary>Finds the nearest hit on a solid that does not belong to this prop.</summary>
    bool Meets(Vector3 from, Vector3 dir, float length, out RayHit hit)
    {
        int count = Physics.RayAll(from, dir, length, SolidWorld.AllLayers, hits);
        for (int i = 0; i < count; i++)
        {
            hit = hits[i];
            if (hit.Solid.Body != this)
                return true;
        }
        hit = default;
        return false;
    }
}
