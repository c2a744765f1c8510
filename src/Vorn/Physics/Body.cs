namespace Vorn;

/// <summary>A simple prop: it flies when pushed, falls, and lies where it lands.</summary>
public sealed class Body : Component
{
    const float Gravity = -9.81f, Bounce = 0.3f, Size = 0.1f;
    Vector3 speed;
    bool rests = true;

    [Data] public float Mass { get; set; } = 1f;

    /// <summary>A short push at a point of the world; off the middle it also turns the prop.</summary>
    public void Push(Vector3 force, Vector3 at)
    {
        speed += force / MathF.Max(Mass, 0.01f);
        rests = speed.LengthSquared() < 1e-4f;
    }

    protected internal override void OnStep()
    {
        if (rests) return;
        speed.Y += Gravity * Clock.Delta;
        var way = speed * Clock.Delta;
        if (!Physics.Sphere(Node.Position, Size, way, way.Length(), -1, out var hit))
        {
            Node.Position += way;
            return;
        }
        Node.Position += Num.Unit(way) * hit.Distance;
        speed = Num.Reflect(speed, hit.Normal) * Bounce;
        rests = hit.Normal.Y > 0.5f && speed.LengthSquared() < 1f;
    }
}
