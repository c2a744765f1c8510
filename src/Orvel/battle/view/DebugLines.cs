namespace Orvel;

/// <summary>Draws lines in the scene for one frame.</summary>
public sealed class DebugLines : Component
{
    public readonly record struct Line(Vector3 From, Vector3 To, Color Color);

    const float HalfWidth = 0.015f;
    static DebugLines? shown;

    /// <summary>Those of this frame.</summary>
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
        (renderer.Mesh, renderer.Shared) = (mesh, new Material(Shader.Find("Effect/Alpha")));
    }

    protected override void OnLateStep()
    {
        if (mesh.Vertices.Length < All.Count * 4)
            Grow(Math.Max(64, All.Count * 2));
        var eye = Camera.Main?.Node.Position ?? default;
        for (int i = 0; i < All.Count; i++)
        {
            var line = All[i];
            var side = Num.Unit(Vector3.Cross(line.To - line.From, line.From - eye)) * HalfWidth;
            (mesh.Vertices[i * 4], mesh.Vertices[i * 4 + 1], mesh.Vertices[i * 4 + 2], mesh.Vertices[i * 4 + 3]) = (
                line.From - side,
                line.From + side,
                line.To - side,
                line.To + side
            );
            mesh.Colors.AsSpan(i * 4, 4).Fill(line.Color);
        }
        mesh.Upload(All.Count * 4, All.Count * 6);
        All.Clear();
    }

    void Grow(int lines)
    {
        (mesh.Vertices, mesh.Colors, mesh.Uvs, mesh.Triangles) = (
            new Vector3[lines * 4],
            new Color[lines * 4],
            new Vector2[lines * 4],
            new int[lines * 6]
        );
        ReadOnlySpan<int> corners = [0, 1, 2, 2, 1, 3];
        for (int i = 0; i < mesh.Triangles.Length; i++)
            mesh.Triangles[i] = i / 6 * 4 + corners[i % 6];
    }
}
