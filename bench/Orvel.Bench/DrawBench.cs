/*
 * Measures how the time of an unchanging frame grows with the number of renderers. Two sets share
 * one scene on separate layers, each with its own camera, and Step picks the set by switching
 * cameras.
 */
namespace Orvel.Bench;

/// <summary>Frames of a scene in which nothing changes.</summary>
sealed class DrawBench : IBenchCases
{
    public void Run(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        var many = Look(0);
        var few = Look(1);
        Fill(0, 1000);
        Fill(1, 100);
        bench.Measure(
            "frame with a draw list of 1,000 renderers",
            () => Step(engine, many, few),
            "of 100 renderers",
            () => Step(engine, few, many)
        );
    }

    /// <summary>
    /// Work and yardstick alternate, so each call sets both cameras and only one is active in the
    /// step.
    /// </summary>
    static void Step(Engine engine, Camera on, Camera off)
    {
        off.Active = false;
        on.Active = true;
        engine.Step(0.02f);
    }

    static Camera Look(int layer)
    {
        var camera = new Node("camera") { Position = new(0, 0, -50) }.Add<Camera>();
        // One bit for each layer: layer 0 gives mask 1 and layer 1 gives mask 2, so neither
        // camera's mask covers the other's things.
        camera.Mask = 1 << layer;
        return camera;
    }

    static void Fill(int layer, int count)
    {
        var mesh = new Mesh { Vertices = [new(0, 0, 0), new(0, 1, 0), new(1, 0, 0)], Triangles = [0, 1, 2] };
        mesh.Upload();
        Material solid = new(new Shader("solid")),
            clear = new(new Shader("clear", Shader.Transparent));
        // Fills planes of 20 by 20, three units apart: number 999 stands at (9, -1, 6). Every
        // fourth thing is transparent, 250 of 1,000.
        for (int i = 0; i < count; i++)
        {
            var renderer = new Node("thing")
            {
                Layer = layer,
                Position = new(i % 20 - 10, i / 20 % 20 - 10, i / 400 * 3),
            }.Add<MeshRenderer>();
            renderer.Mesh = mesh;
            renderer.Shared = i % 4 == 0 ? clear : solid;
        }
    }
}
