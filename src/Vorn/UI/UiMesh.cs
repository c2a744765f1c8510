/*
 * Collects the corners and triangles of a graphic in arrays that grow as needed, divided into
 * parts with one texture each. Add, Triangle and Quad write to the last part, and Begin gives that
 * part its texture or opens another. Corners must be added before the triangles that join them,
 * and after the Begin whose texture they show. Clear resets the counts but not the arrays, so
 * entries beyond the counts are leftovers.
 */
namespace Vorn;

/// <summary>
/// The vertices and triangles of one graphic, in its own space. The memory is kept from one filling to the next.
/// </summary>
public sealed class UiMesh
{
    /// <summary>The points and triangles with one texture. Null stands for <see cref="Graphic.MainTexture"/>.</summary>
    internal struct Part
    {
        public Texture? Texture;
        public int FirstPoint;
        public int PointCount;
        public int FirstIndex;
        public int IndexCount;
    }

    /// <summary>
    /// Points, Uvs and Colors share one index and grow together in Reserve, so Add checks only the
    /// length of Points.
    /// </summary>
    internal Vector2[] Points = [];
    internal Vector2[] Uvs = [];
    internal Color[] Colors = [];
    internal int[] Indices = [];
    Part[] parts = new Part[1];

    public int Count { get; private set; }
    internal int IndexCount { get; private set; }
    internal int PartCount { get; private set; } = 1;

    public void Clear()
    {
        Count = 0;
        IndexCount = 0;
        PartCount = 1;
        parts[0] = default;
    }

    public void Add(Vector2 at, Color color, Vector2 uv)
    {
        if (Count == Points.Length)
            Reserve(Count + 1, 0);
        Points[Count] = at;
        Colors[Count] = color;
        Uvs[Count++] = uv;
        parts[PartCount - 1].PointCount++;
    }

    /// <summary>Joins three points, each given by its number in the order in which they were added.</summary>
    public void Triangle(int a, int b, int c)
    {
        int first = parts[PartCount - 1].FirstPoint;
        // The cast turns a negative difference into a huge number, so one comparison checks both
        // ends. With first 4 and Count 8, corners 4 to 7 pass and 3 is refused: a triangle cannot
        // reach into an earlier part.
        if (
            (uint)(a - first) >= Count - first
            || (uint)(b - first) >= Count - first
            || (uint)(c - first) >= Count - first
        )
            throw new ArgumentOutOfRangeException(nameof(a), $"triangle ({a}, {b}, {c}) of {Count} corners");

        if (IndexCount + 3 > Indices.Length)
            Reserve(0, IndexCount + 3);
        Indices[IndexCount++] = a;
        Indices[IndexCount++] = b;
        Indices[IndexCount++] = c;
        parts[PartCount - 1].IndexCount += 3;
    }

    public void Quad(Rect at, Rect uv, Color color)
    {
        int first = Count;
        Add(new(at.X, at.Y), color, new(uv.X, uv.Y));
        Add(new(at.X, at.Top), color, new(uv.X, uv.Top));
        Add(new(at.Right, at.Top), color, new(uv.Right, uv.Top));
        Add(new(at.Right, at.Y), color, new(uv.Right, uv.Y));
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    /// <summary>What is added from now on shows this texture.</summary>
    internal void Begin(Texture texture)
    {
        ref var last = ref parts[PartCount - 1];
        if (last.Texture == texture)
            return;

        // A part without corners has no triangles either, so it can take the texture without
        // leaving an empty part behind.
        if (last.PointCount == 0)
        {
            last.Texture = texture;
            return;
        }
        // After resizing, last still refers to the old array; don't write through it below.
        if (PartCount == parts.Length)
            Array.Resize(ref parts, PartCount * 2);
        parts[PartCount++] = new()
        {
            Texture = texture,
            FirstPoint = Count,
            FirstIndex = IndexCount,
        };
    }

    internal ref readonly Part PartAt(int i) => ref parts[i];

    void Reserve(int points, int indices)
    {
        if (points > Points.Length)
        {
            // Doubling keeps repeated adding cheap: room goes 0, 4, 8, 16.
            int room = Math.Max(points, Math.Max(4, Points.Length * 2));
            Array.Resize(ref Points, room);
            Array.Resize(ref Colors, room);
            Array.Resize(ref Uvs, room);
        }
        if (indices > Indices.Length)
            Array.Resize(ref Indices, Math.Max(indices, Math.Max(6, Indices.Length * 2)));
    }
}
