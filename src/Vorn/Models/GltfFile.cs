namespace Vorn;

/// <summary>What a .glb file holds, in the engine's own space.</summary>
internal sealed class GltfFile
{
    /// <summary>Named after the file; the nodes of the file's scene stand below it.</summary>
    internal required Node Root { get; init; }
    internal List<Clip> Clips { get; } = [];
    internal List<Mesh> Meshes { get; } = [];
    internal List<Material> Materials { get; } = [];

    /// <summary>The asset of that kind and name. A file's only one needs no name of its own.</summary>
    internal EngineObject? Find(Type kind, string name)
    {
        if (kind == typeof(Node)) return Root;
        if (kind == typeof(Clip)) return Find(Clips, name);
        if (kind == typeof(Mesh)) return Find(Meshes, name);
        return kind == typeof(Material) ? Find(Materials, name) : null;
    }

    T? Find<T>(List<T> among, string name) where T : Asset =>
        among.Find(a => a.Name == name) ?? (among.Count == 1 && name == Root.Name ? among[0] : null);
}
