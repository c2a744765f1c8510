/*
 * Holds the settings of the solid shapes as plain data: each subclass adds a centre and sizes, or
 * a mesh, to the trigger flag that Solid shares, and nothing here computes with them. Body reads
 * as null on each solid, so callers must allow for that.
 */
namespace Vorn;

/// <summary>A shape that rays, spheres and movers meet.</summary>
public abstract class Solid : Component
{
    [Data] public bool IsTrigger { get; set; }
    public Body? Body => null;
}

public sealed class BoxSolid : Solid
{
    [Data] public Vector3 Center { get; set; }
    [Data] public Vector3 Size { get; set; } = Vector3.One;
}

public sealed class SphereSolid : Solid
{
    [Data] public Vector3 Center { get; set; }
    [Data] public float Radius { get; set; } = 0.5f;
}

public sealed class CapsuleSolid : Solid
{
    [Data] public Vector3 Center { get; set; }
    [Data] public float Radius { get; set; } = 0.5f;
    [Data] public float Height { get; set; } = 2f;
}

public sealed class MeshSolid : Solid
{
    [Data] public Mesh? Mesh { get; set; }
}

/// <summary>A simple prop that flies when pushed.</summary>
public sealed class Body : Component
{
    [Data] public float Mass { get; set; } = 1f;
    public void Push(Vector3 force, Vector3 at) { }
}
