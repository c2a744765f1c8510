/*
 * Collects coloured lines in a static list and shows them through one mesh. Draw adds a line and,
 * if no living component exists, creates the node that carries it. In its late step the component
 * turns each line into a thin quad facing the main camera, uploads the mesh and empties the list,
 * so a lasting line must be drawn again each frame.
 */
namespace Orvel;

/// <summary>Draws lines in the scene for one frame.</summary>
public sealed class DebugLines : Component
{
    public readonly record struct Line(Vector3 From, Vector3 To, Color Color);

    const float HalfWidth = 0.015f;
    const int VerticesPerLine = 4;
    const int IndicesPerLine = 6;
    static DebugLines? shown;

    /// <summary>The lines of this frame.</summary>
    public static readonly List<Line> All = [];

    readonly Mesh mesh = new() { Dynamic = true, Name = "lines" };

    static DebugLines() =>
        StaticState.Register(() =>
        {
            shown = null;
            All.Clear();
        });

    public static void Draw(Vector3 from, Vector3 to, Color color)
    {
        if (!shown.IsAlive())
            shown = new Node("DebugLines").Add<DebugLines>();
        All.Add(new(from, to, color));
    }

    protected override void OnCreated()
    {
        var renderer = Node.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Shared = new Material(Shader.Find("Effect/Alpha"));
    }

    protected override void OnLateStep()
    {
        // Grows before the loop, since new arrays lose their contents: 65 lines need 260 vertices,
        // more than 256, so room is made for 130.
        if (mesh.Vertices.Length < All.Count * VerticesPerLine)
            Grow(Math.Max(64, All.Count * 2));
        var eye = Camera.Main?.Node.Position ?? default;
        for (int i = 0; i < All.Count; i++)
        {
            var line = All[i];
            // Perpendicular to both the line and the view, so the quad turns its broad side to the
            // camera.
            var side = Num.Unit(Vector3.Cross(line.To - line.From, line.From - eye)) * HalfWidth;
            int first = i * VerticesPerLine;
            mesh.Vertices[first] = line.From - side;
            mesh.Vertices[first + 1] = line.From + side;
            mesh.Vertices[first + 2] = line.To - side;
            mesh.Vertices[first + 3] = line.To + side;
            mesh.Colors.AsSpan(first, VerticesPerLine).Fill(line.Color);
        }
        mesh.Upload(All.Count * VerticesPerLine, All.Count * IndicesPerLine);
        All.Clear();
    }

    void Grow(int lines)
    {
        mesh.Vertices = new Vector3[lines * VerticesPerLine];
        mesh.Colors = new Color[lines * VerticesPerLine];
        mesh.Uvs = new Vector2[lines * VerticesPerLine];
        mesh.Triangles = new int[lines * IndicesPerLine];
        ReadOnlySpan<int> corners = [0, 1, 2, 2, 1, 3];
        for (int i = 0; i < mesh.Triangles.Length; i++)
            mesh.Triangles[i] = i / IndicesPerLine * VerticesPerLine + corners[i % IndicesPerLine];
    }
}
