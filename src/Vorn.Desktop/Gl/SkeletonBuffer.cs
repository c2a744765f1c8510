using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>All bones of a pass in one buffer, so that they are sent to the graphics card in one go.</summary>
sealed unsafe class SkeletonBuffer
{
    public const int MaxBones = 128;
    const int RowsPerBone = 3;
    const int Rows = MaxBones * RowsPerBone;

    readonly List<int> starts = [];
    Vector4[] rows = new Vector4[Rows * 8];
    uint buffer;

    /// <summary>The card wants each skeleton to begin at a multiple of this many rows; 0 before it was asked.</summary>
    int step;
    bool warned;

    /// <summary>
    /// Sends the skeletons of a pass. <see cref="Bind"/> finds them by the index of an item in the pass.
    /// </summary>
    public void Fill(List<DrawItem> items, int first, int count)
    {
        if (step == 0)
            step = Math.Max(1, Gl.Get(GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT) / sizeof(Vector4));
        starts.Clear();
        int used = 0;
        for (int i = first; i < first + count; i++)
        {
            Matrix4x4[]? bones = items[i].Bones;
            starts.Add(bones == null ? -1 : used);
            if (bones != null)
                used = Add(bones, used, items[i].Mesh.Name);
        }
        if (used == 0)
            return;

        if (buffer == 0)
            buffer = Gl.New(Gl.GenBuffers);
        Gl.BindBuffer(GL_UNIFORM_BUFFER, buffer);
        // A shader may look at the whole block, so the last skeleton needs room behind it.
        fixed (Vector4* p = rows)
            Gl.BufferData(GL_UNIFORM_BUFFER, (nint)(used + Rows) * sizeof(Vector4), p, GL_STREAM_DRAW);
    }

    /// <summary>Writes the bones from that row on, and returns the row at which the next skeleton may begin.</summary>
    int Add(Matrix4x4[] bones, int at, string mesh)
    {
        if (bones.Length > MaxBones && !warned)
        {
            warned = true;
            Report.Error($"mesh {mesh} has {bones.Length} bones, {MaxBones} can be drawn");
        }
        int count = Math.Min(bones.Length, MaxBones);
        int needed = at + count * RowsPerBone + step + Rows;
        if (rows.Length < needed)
            Array.Resize(ref rows, needed * 2);
        for (int i = 0; i < count; i++)
        {
            ref readonly Matrix4x4 m = ref bones[i];
            rows[at++] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            rows[at++] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            rows[at++] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
        return (at + step - 1) / step * step;
    }

    public void Bind(int item) =>
        Gl.BindBufferRange(
            GL_UNIFORM_BUFFER,
            GpuProgram.SkeletonBlock,
            buffer,
            (nint)starts[item] * sizeof(Vector4),
            Rows * sizeof(Vector4)
        );
}
