namespace Orvel.Packing;

/// <summary>The scenery of a stage: solids in a few meshes. Zones, walls and events stand in the stage's own tree.</summary>
sealed record Stage(string Name, Action<Stage.Parts> Build)
{
    /// <summary>What lies on the ground, what stands behind the players and what stands before them.</summary>
    public sealed class Parts
    {
        public Sculptor Ground { get; } = new();
        public Sculptor Back { get; } = new();
        public Sculptor Front { get; } = new();
        public Random Random { get; } = new(7);
    }

    public static readonly string Material = """{ "shader": "Scene/Toon" }""";

    public byte[] ToGlb()
    {
        var parts = new Parts();
        Build(parts);
        var root = new Node(Name);
        foreach (var (name, part) in new[] { ("Ground", parts.Ground), ("Back", parts.Back), ("FG", parts.Front) })
        {
            var node = new Node(name, root);
            if (part.TriangleCount == 0)
                continue;

            var renderer = node.Add<MeshRenderer>()!;
            renderer.Mesh = part.Build(name);
            renderer.Shared = new Material((Shader?)null) { Name = "set" };
        }
        byte[] file = GltfWriter.Write(root);
        Engine.DestroyNow(root);
        return file;
    }
}
