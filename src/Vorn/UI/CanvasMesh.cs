namespace Vorn;

/// <summary>Neighbouring graphics of one picture, one material and one mask, drawn at once.</summary>
sealed class CanvasMesh
{
    static readonly int MainTex = Shader.Id("_MainTex");

    internal readonly Mesh Mesh = new() { Dynamic = true, Name = "canvas" };
    internal readonly PropertyBlock Block = new();
    internal Texture Texture = Texture.White;
    internal Material? Material;
    internal int Mask, PointCount, IndexCount;
    internal bool IsChanged;

    internal void Begin(Texture texture, Material? material, int mask)
    {
        Texture = texture;
        Material = material;
        Mask = mask;
        PointCount = IndexCount = 0;
        Block.Set(MainTex, texture);
    }

    internal bool Takes(Texture texture, Material? material, int mask) => Texture == texture && Material == material && Mask == mask;

    internal void Reserve(int points, int indices)
    {
        PointCount += points;
        IndexCount += indices;
        if (PointCount > Mesh.Vertices.Length)
        {
            int room = Math.Max(PointCount, Mesh.Vertices.Length * 2);
            Mesh.Vertices = Grown(Mesh.Vertices, room);
            Mesh.Uvs = Grown(Mesh.Uvs, room);
            Mesh.Colors = Grown(Mesh.Colors, room);
        }
        if (IndexCount > Mesh.Triangles.Length) Mesh.Triangles = Grown(Mesh.Triangles, Math.Max(IndexCount, Mesh.Triangles.Length * 2));
    }

    static T[] Grown<T>(T[] array, int length)
    {
        Array.Resize(ref array, length);
        return array;
    }

    internal void Upload()
    {
        if (!IsChanged) return;
        IsChanged = false;
        Mesh.Upload(PointCount, IndexCount);
    }
}
