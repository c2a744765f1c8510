/*
 * Builds a tree of dormant nodes, with meshes, materials and clips, from the bytes of a .glb file.
 * The static Read parses them, makes a reader for this one file and runs its steps in order: first
 * the nodes of one scene, then their renderers, then the clips. The later steps look nodes up in
 * the map that AddNode fills, so it must be complete before them. A failure in one step, unless
 * memory runs out, gives up the whole file, not just the part concerned.
 */
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Vorn;

/// <summary>Reads models and clips from glTF 2.0 binaries.</summary>
internal sealed class GltfReader
{
    static readonly int ColorId = Shader.Id("_Color");

    readonly ModelRoot source;
    readonly GltfFile file;
    readonly Func<string, Material?>? known;
    readonly Dictionary<SharpGLTF.Schema2.Node, Node> nodes = [];
    readonly Dictionary<SharpGLTF.Schema2.Material, Material> materials = [];
    readonly Dictionary<MeshPrimitive, Mesh> meshes = [];

    /// <summary>
    /// Null, and one line in the log, for a file that cannot be read. A material that is known under the name the file
    /// gives takes the place of the file's own.
    /// </summary>
    internal static GltfFile? Read(byte[] bytes, string name, Func<string, Material?>? known = null)
    {
        try
        {
            return new GltfReader(ModelRoot.ParseGLB(bytes, new ReadSettings { Validation = ValidationMode.Strict }), name, known).Read();
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            Report.Error($"model {name}: {e.Message.ReplaceLineEndings(" ")}");
            return null;
        }
    }

    GltfReader(ModelRoot source, string name, Func<string, Material?>? known)
    {
        this.source = source;
        this.known = known;
        file = new() { Root = new(name, null, dormant: true) };
    }

    GltfFile Read()
    {
        // Without a default scene the first one is read; a file with no scene keeps a bare root.
        var scene = source.DefaultScene ?? source.LogicalScenes.FirstOrDefault();
        if (scene != null)
            foreach (var node in scene.VisualChildren) AddNode(node, file.Root);
        // A second pass, because a skin may name bones that come later in the tree than the node
        // that wears it.
        foreach (var (from, node) in nodes.ToArray())
            if (from.Mesh != null) AddRenderers(from, node);

        foreach (var animation in source.LogicalAnimations) file.Clips.Add(GltfClips.Read(animation, file.Root, nodes));
        // A file with clips but no meshes gets no player; its clips are then only found through
        // the list.
        if (file.Clips.Count > 0 && file.Meshes.Count > 0)
        {
            var player = file.Root.Add<ClipPlayer>();
            player.Clips.AddRange(file.Clips);
            player.Default = file.Clips[0];
        }
        return file;
    }

    void AddNode(SharpGLTF.Schema2.Node from, Node parent)
    {
        string name = string.IsNullOrEmpty(from.Name) ? $"node{from.LogicalIndex}" : from.Name;
        // A sheared matrix cannot be split into scale, turn and place, so it is refused.
        if (!from.LocalTransform.TryDecompose(out Vector3 scale, out var turn, out var place))
            throw new InvalidDataException($"node '{name}' has a matrix that is no placement");
        var node = new Node(name, parent, dormant: true);
        node.SetLocal(GltfSpace.Mirror(place), GltfSpace.Mirror(turn), scale);
        nodes.Add(from, node);
        foreach (var child in from.VisualChildren) AddNode(child, node);
    }

    // A mesh with several materials becomes as many renderers on one node.
    void AddRenderers(SharpGLTF.Schema2.Node from, Node node)
    {
        foreach (var part in from.Mesh.Primitives)
        {
            if (part.DrawPrimitiveType is PrimitiveType.POINTS or PrimitiveType.LINES or PrimitiveType.LINE_LOOP or PrimitiveType.LINE_STRIP) continue;
            var mesh = MeshOf(part);
            Renderer renderer;
            // A skin counts only if the mesh has weights; otherwise the node gets a plain
            // renderer.
            if (from.Skin != null && mesh.BoneWeights.Length > 0)
            {
                var skin = node.Add<SkinRenderer>();
                skin.Mesh = mesh;
                GltfSkins.Bind(skin, from.Skin, nodes);
                renderer = skin;
            }
            else
            {
                var plain = node.Add<MeshRenderer>();
                plain.Mesh = mesh;
                renderer = plain;
            }
            renderer.Shared = MaterialOf(part.Material);
        }
    }

    /// <summary>
    /// Makes one Mesh for each primitive and keeps it, so nodes with the same glTF mesh share it
    /// and it is uploaded and listed once. Primitives of one glTF mesh all bear its name, and a
    /// search by name finds the first.
    /// </summary>
    Mesh MeshOf(MeshPrimitive part)
    {
        if (meshes.TryGetValue(part, out var mesh)) return mesh;
        string name = part.LogicalParent.Name ?? file.Root.Name;
        var places = part.GetVertexAccessor("POSITION")?.AsVector3Array() ?? throw new InvalidDataException($"mesh '{name}' has no positions");
        mesh = new() { Name = name, Vertices = [.. places.Select(GltfSpace.Mirror)] };
        if (part.GetVertexAccessor("NORMAL") is { } normals) mesh.Normals = [.. normals.AsVector3Array().Select(GltfSpace.Mirror)];
        if (part.GetVertexAccessor("TEXCOORD_0") is { } uvs) mesh.Uvs = [.. uvs.AsVector2Array().Select(GltfSpace.Flip)];
        if (part.GetVertexAccessor("TEXCOORD_1") is { } lights) mesh.LightUvs = [.. lights.AsVector2Array().Select(GltfSpace.Flip)];
        // Colours stored without alpha get an alpha of 1.
        if (part.GetVertexAccessor("COLOR_0") is { } colors) mesh.Colors = [.. colors.AsColorArray(1).Select(c => new Color(c.X, c.Y, c.Z, c.W))];
        GltfSkins.ReadWeights(part, mesh);

        // Mirrored corners run the other way round, and so must their order.
        var corners = new List<int>();
        foreach (var (a, b, c) in part.GetTriangleIndices())
        {
            // Checked before the upload: with 4 vertices the highest index allowed is 3.
            if (Math.Max(a, Math.Max(b, c)) >= mesh.Vertices.Length) throw new InvalidDataException($"mesh '{name}' names a corner that it does not have");
            // The triangle 0, 1, 2 is stored as 0, 2, 1.
            corners.AddRange([a, c, b]);
        }
        mesh.Triangles = [.. corners];
        mesh.Upload();
        file.Meshes.Add(mesh);
        return meshes[part] = mesh;
    }

    Material MaterialOf(SharpGLTF.Schema2.Material? from)
    {
        // Not kept in the map, so each primitive without a material gets its own.
        if (from == null) return Plain("plain");
        if (materials.TryGetValue(from, out var material)) return material;
        // A known material is used as it is: the file's colour, texture and blending are not read,
        // and it does not join the file's list. Unnamed materials are never looked up.
        if (!string.IsNullOrEmpty(from.Name) && known?.Invoke(from.Name) is { } shared) return materials[from] = shared;

        material = Plain(from.Name ?? file.Root.Name);
        if (from.Alpha == AlphaMode.BLEND) material.Queue = Shader.Transparent;
        if (from.FindChannel("BaseColor") is { } color)
        {
            material.Set(ColorId, new Color(color.Color.X, color.Color.Y, color.Color.Z, color.Color.W));
            // An image without content is passed over, and the material keeps just its colour.
            if (color.Texture?.PrimaryImage is { Content.IsEmpty: false } image)
                material.MainTexture = Texture.Read(image.Content.Content.ToArray(), $"{file.Root.Name}/{material.Name}");
        }
        return materials[from] = material;
    }

    /// <summary>
    /// Also lists the material in the file, where GltfFile.Find looks for it.
    /// </summary>
    Material Plain(string name)
    {
        var material = new Material((Shader?)null) { Name = name };
        file.Materials.Add(material);
        return material;
    }
}
