using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>One mesh on the graphics card. Its vertex arrays lie in one buffer, one after the other.</summary>
sealed unsafe class GpuMesh : GpuObject
{
    public const uint Position = 0;
    public const uint Normal = 1;
    public const uint Uv = 2;
    public const uint Tint = 3;
    public const uint BoneIndices = 4;
    public const uint BoneWeights = 5;
    public const uint Hull = 6;
    public const uint LightUv = 7;

    // OpenGL's ids of the vertex array, the vertex buffer and the index buffer; 0 before the first upload.
    uint layout;
    uint corners;
    uint indexBuffer;

    // Bytes that the two buffers have room for.
    nint cornerRoom;
    nint indexRoom;
    Box[] pieces = [];

    /// <summary>Filled for the meshes of canvases.</summary>
    public PictureRuns Pictures { get; } = new();

    public int Version { get; private set; } = -1;
    public int IndexCount { get; private set; }
    public bool IsSkinned { get; private set; }

    /// <summary>Whether a vertex may follow several bones; if not, each follows only its first one.</summary>
    public bool IsBlended { get; private set; }

    public void Take(Mesh mesh)
    {
        Version = mesh.Version;
        int n = Math.Min(mesh.VertexCount, mesh.Vertices.Length);
        IndexCount = Math.Min(mesh.IndexCount, mesh.Triangles.Length);
        if (n == 0 || IndexCount == 0)
        {
            IndexCount = 0;
            return;
        }
        if (layout == 0)
        {
            layout = Gl.New(Gl.GenVertexArrays);
            corners = Gl.New(Gl.GenBuffers);
            indexBuffer = Gl.New(Gl.GenBuffers);
        }

        IsSkinned = mesh.BoneWeights.Length >= n && mesh.BoneIndices.Length >= n;
        IsBlended = IsSkinned && mesh.BoneWeights.AsSpan(0, n).ContainsAnyExcept(Vector4.UnitX);
        pieces = MeshPieces.Of(mesh, IndexCount, IsSkinned);
        if (mesh.Dynamic && mesh.LightUvs.Length >= n)
            Pictures.Take(mesh, IndexCount);
        Vector3[] hull = mesh.Dynamic || mesh.Normals.Length < n ? [] : HullNormals.Of(mesh.Vertices, mesh.Normals, n);
        nint size =
            (nint)n
            * (
                sizeof(Vector3)
                + Room(mesh.Normals, n)
                + Room(mesh.Uvs, n)
                + Room(mesh.Colors, n)
                + Room(mesh.BoneIndices, n)
                + Room(mesh.BoneWeights, n)
                + Room(hull, n)
                + Room(mesh.LightUvs, n)
            );
        Gl.BindVertexArray(layout);
        Gl.BindBuffer(GL_ARRAY_BUFFER, corners);
        Reserve(GL_ARRAY_BUFFER, size, ref cornerRoom, mesh.Dynamic);
        nint at = 0;
        Put(Position, mesh.Vertices, n, 3, ref at);
        Put(Normal, mesh.Normals, n, 3, ref at);
        Put(Uv, mesh.Uvs, n, 2, ref at);
        Put(Tint, mesh.Colors, n, 4, ref at);
        Put(BoneIndices, mesh.BoneIndices, n, 4, ref at);
        Put(BoneWeights, mesh.BoneWeights, n, 4, ref at);
        Put(Hull, hull, n, 3, ref at);
        Put(LightUv, mesh.LightUvs, n, 2, ref at);

        nint indexSize = (nint)IndexCount * sizeof(int);
        Gl.BindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
        Reserve(GL_ELEMENT_ARRAY_BUFFER, indexSize, ref indexRoom, mesh.Dynamic);
        fixed (int* p = mesh.Triangles)
            Gl.BufferSubData(GL_ELEMENT_ARRAY_BUFFER, 0, indexSize, p);
        Gl.BindVertexArray(0);
    }

    /// <param name="toScreen">
    /// The matrix from the mesh's own space to the screen. Pieces that lie outside of the picture are skipped.
    /// </param>
    public void Draw(in Matrix4x4 toScreen)
    {
        if (IndexCount == 0)
            return;

        Gl.BindVertexArray(layout);
        int first = 0;
        for (int piece = 0; piece < pieces.Length; piece++)
        {
            if (MeshPieces.MayBeSeen(pieces[piece], toScreen))
                continue;

            DrawRun(first, piece * MeshPieces.Length);
            first = (piece + 1) * MeshPieces.Length;
        }

        DrawRun(first, IndexCount);
    }

    public void Draw(in PictureRuns.Run run)
    {
        Gl.BindVertexArray(layout);
        DrawRun(run.First, run.End);
    }

    static void DrawRun(int first, int end)
    {
        if (end > first)
            Gl.DrawElements(GL_TRIANGLES, end - first, GL_UNSIGNED_INT, (void*)((nint)first * sizeof(int)));
    }

    /// <summary>
    /// Makes room for this many bytes. A dynamic mesh gets new memory each time, so that the card may still read the
    /// old data.
    /// </summary>
    static void Reserve(uint buffer, nint size, ref nint room, bool dynamic)
    {
        if (size <= room && !dynamic)
            return;

        room = Math.Max(size, room);
        Gl.BufferData(buffer, room, null, dynamic ? GL_STREAM_DRAW : GL_STATIC_DRAW);
    }

    /// <summary>Bytes for one vertex; 0 for an array that the mesh lacks.</summary>
    static int Room<T>(T[] values, int n)
        where T : unmanaged => values.Length >= n ? sizeof(T) : 0;

    static void Put<T>(uint index, T[] values, int n, int numbers, ref nint at)
        where T : unmanaged
    {
        if (values.Length < n)
        {
            Gl.DisableVertexAttribArray(index);
            return;
        }
        nint size = (nint)n * sizeof(T);
        fixed (T* p = values)
            Gl.BufferSubData(GL_ARRAY_BUFFER, at, size, p);
        Gl.EnableVertexAttribArray(index);
        Gl.VertexAttribPointer(index, numbers, GL_FLOAT, 0, sizeof(T), (void*)at);
        at += size;
    }

    protected override void Release()
    {
        Gl.Delete(Gl.DeleteVertexArrays, ref layout);
        Gl.Delete(Gl.DeleteBuffers, ref corners);
        Gl.Delete(Gl.DeleteBuffers, ref indexBuffer);
    }
}
