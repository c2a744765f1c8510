namespace Vorn;

/// <summary>
/// A mesh of neighbouring graphics with the same mask and material. Those without a material of their own may have
/// different textures: each vertex carries the number of its texture as a second texture coordinate.
/// </summary>
sealed class CanvasMesh
{
    internal const int MostPictures = 8;

    /// <summary>
    /// Limits how much is sent to the graphics card when a graphic changes: its whole mesh is sent again.
    /// </summary>
    const int MostPoints = 4096;

    /// <summary>The shader property for each texture in <see cref="Block"/>, by the texture's number.</summary>
    static readonly int[] names =
    [
        Shader.Id("_MainTex"),
        .. Enumerable.Range(1, MostPictures - 1).Select(i => Shader.Id($"_Picture{i}")),
    ];

    internal readonly Mesh Mesh = new() { Dynamic = true, Name = "canvas" };
    internal readonly PropertyBlock Block = new();
    readonly List<Texture> pictures = [];
    internal Material? Material;
    internal int Mask;
    internal int PointCount;
    internal int IndexCount;
    internal bool IsChanged;

    internal void Begin(Material? material, int mask)
    {
        Material = material;
        Mask = mask;
        PointCount = 0;
        IndexCount = 0;
        pictures.Clear();
        Block.Clear();
    }

    internal bool Takes(Texture picture, Material? material, int mask) =>
        Material == material
        && Mask == mask
        && (pictures.Contains(picture) || pictures.Count < (material is null ? MostPictures : 1));

    internal bool HasRoom(int points) => PointCount == 0 || PointCount + points <= MostPoints;

    internal int NumberOf(Texture picture)
    {
        int number = pictures.IndexOf(picture);
        if (number >= 0)
            return number;

        pictures.Add(picture);
        Block.Set(names[pictures.Count - 1], picture);
        return pictures.Count - 1;
    }

    internal void Reserve(int points, int indices)
    {
        PointCount += points;
        IndexCount += indices;
        if (PointCount > Mesh.Vertices.Length)
        {
            int room = Math.Max(PointCount, Mesh.Vertices.Length * 2);
            Mesh.Vertices = Grown(Mesh.Vertices, room);
            Mesh.Uvs = Grown(Mesh.Uvs, room);
            Mesh.LightUvs = Grown(Mesh.LightUvs, room);
            Mesh.Colors = Grown(Mesh.Colors, room);
        }
        if (IndexCount > Mesh.Triangles.Length)
            Mesh.Triangles = Grown(Mesh.Triangles, Math.Max(IndexCount, Mesh.Triangles.Length * 2));
    }

    static T[] Grown<T>(T[] array, int length)
    {
        Array.Resize(ref array, length);
        return array;
    }

    internal void Upload()
    {
        if (!IsChanged)
            return;

        IsChanged = false;
        Mesh.Upload(PointCount, IndexCount);
    }
}
