/*
 * Times a character mover and single physics queries on ground of 20,000 and of 200 triangles, to
 * show what a bigger mesh costs. Run lays both grounds in one engine, 1000 units apart, and puts a
 * mover on each. The movers keep their position between calls, so a walk goes on where the last
 * one ended.
 */
namespace Orvel.Bench;

/// <summary>Characters that walk on a collision mesh.</summary>
sealed class PhysicsBench : IBenchCases
{
    const float Far = 1000;

    public void Run(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        Land(100, 1, 0);
        Land(10, 10, Far);
        var (fine, coarse) = (Stand(0), Stand(Far));
        bench.Measure(
            "mover tick on 20,000 triangles",
            () => Walk(fine, 0),
            "one ray",
            () => Physics.Ray(new(0.3f, 5, 0.2f), -Vector3.UnitY, 20, -1, out _)
        );
        // The space at the end tells this name from that of the first case, which times the same
        // walk against a ray.
        bench.Measure(
            "mover tick on 20,000 triangles ",
            () => Walk(fine, 0),
            "on 200 triangles",
            () => Walk(coarse, Far)
        );
        // The sphere's lowest point is at 0.05, just above the highest corners at 0.04, so a reach
        // of 0.15 downwards meets the ground.
        bench.Measure(
            "ground probe on 20,000 triangles",
            () => Physics.Sphere(new(0.3f, 0.55f, 0.2f), 0.5f, -Vector3.UnitY, 0.15f, -1, out _),
            "one ray",
            () => Physics.Ray(new(0.3f, 5, 0.2f), -Vector3.UnitY, 20, -1, out _)
        );
    }

    static CapsuleMover Stand(float x)
    {
        var mover = new Node("mover") { Position = new(x, 0.1f, 0) }.Add<CapsuleMover>();
        mover.Center = new(0, 1, 0);
        return mover;
    }

    static void Walk(CapsuleMover mover, float home)
    {
        // Crossing 40 units at 0.08 a call takes about 500 calls. The jump back keeps the mover
        // away from the edges, which are 50 units from the middle.
        if (mover.Node.Position.X > home + 20)
            mover.Node.Position = new(home - 20, 0.1f, 0);
        mover.Move(new(0.08f, -0.025f, 0));
    }

    /// <summary>
    /// Makes uneven ground of squares, with its middle at <paramref name="atX"/>. Each square is two triangles.
    /// </summary>
    static void Land(int squares, float size, float atX)
    {
        var corners = new Vector3[(squares + 1) * (squares + 1)];
        var triangles = new List<int>();
        for (int i = 0; i < corners.Length; i++)
        {
            int x = i % (squares + 1),
                z = i / (squares + 1);
            corners[i] = new((x - squares * 0.5f) * size, (x + z) % 3 * 0.02f, (z - squares * 0.5f) * size);
            // Corners in the last column or row start no square. With 100 squares a side, corner 0
            // gives the triangles 0, 101, 1 and 1, 101, 102.
            if (x < squares && z < squares)
                triangles.AddRange([i, i + squares + 1, i + 1, i + 1, i + squares + 1, i + squares + 2]);
        }
        var mesh = new Mesh { Vertices = corners, Triangles = [.. triangles] };
        mesh.Upload();
        new Node("land") { Position = new(atX, 0, 0) }
            .Add<MeshSolid>()
            .Mesh = mesh;
    }
}
