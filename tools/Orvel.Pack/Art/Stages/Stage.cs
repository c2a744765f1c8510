namespace Orvel.Packing;

/// <summary>
/// The scenery of a stage: solids in a few meshes. Zones, walls and events stand in the stage's own tree.
/// </summary>
sealed record Stage(string Name, Action<Stage.Parts> Build)
{
    /// <summary>What lies on the ground, what stands behind the characters, and what stands before them.</summary>
    public sealed class Parts
    {
        public Sculptor Ground { get; } = New();
        public Sculptor Back { get; } = New();
        public Sculptor Front { get; } = New();
        public Random Random { get; } = new(7);

        /// <summary>Separate meshes, by name, which the stage's tree can fade or hide.</summary>
        public List<(string Name, Sculptor Shape)> Pieces { get; } = [];

        public Sculptor Piece(string name)
        {
            var piece = New();
            Pieces.Add((name, piece));
            return piece;
        }

        static Sculptor New() => new() { Tolerance = Error };
    }

    /// <summary>
    /// How far round solids may be off their true form, in metres. In fights and in the lobby that is less than a pixel
    /// in a window of 1080 lines.
    /// </summary>
    const float Error = 0.0015f;

    public static readonly string Material = """{ "shader": "Scene/Toon" }""";

    /// <summary>
    /// If set, <see cref="AddTo"/> also adds the light maps "light_ground" and "light_things", for the stage's tree.
    /// </summary>
    public BakedLight? Light { get; init; }

    public byte[] ToGlb() => Write(null);

    /// <summary>Adds the model, named after the stage with "_set", and its light maps if it has any.</summary>
    public BundleWriter AddTo(BundleWriter bundle) => bundle.Add(Name + "_set.glb", Write(bundle));

    static void Bake(BakedLight light, Node root, BundleWriter bundle)
    {
        var renderers = new List<MeshRenderer>();
        root.AllBelow(renderers);
        Mesh[] meshes = [.. renderers.Select(renderer => renderer.Mesh!)];
        BakedLight.Unwrap(meshes[0], meshes);
        var (ground, things) = light.Bake(meshes[0], meshes[1..]);
        bundle.Add("light_ground.png", ground).Add("light_things.png", things);
    }

    byte[] Write(BundleWriter? lightMaps)
    {
        var parts = new Parts();
        Build(parts);
        var root = new Node(Name);
        (string, Sculptor)[] meshes =
        [
            ("Ground", parts.Ground),
            ("Back", parts.Back),
            ("FG", parts.Front),
            .. parts.Pieces,
        ];
        foreach (var (name, part) in meshes)
        {
            var node = new Node(name, root);
            if (part.TriangleCount == 0)
                continue;

            var renderer = node.Add<MeshRenderer>()!;
            renderer.Mesh = part.Build(name);
            renderer.Shared = new Material((Shader?)null) { Name = "set" };
        }
        if (Light != null && lightMaps != null)
            Bake(Light, root, lightMaps);
        byte[] file = GltfWriter.Write(root);
        Engine.DestroyNow(root);
        return file;
    }
}
