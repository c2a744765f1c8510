namespace Orvel;

/// <summary>
/// A trail along points that were generated in advance. Call <see cref="RestartRibbon"/> to start it, and then
/// <see cref="UpdateRibbon"/> in each frame.
/// </summary>
public sealed class EfRibbonPreGen : Component
{
    const float Longest = 0.99f;

    /// <summary>The points of one edge, the oldest first.</summary>
    public Vector3[] arPosA = [];

    /// <summary>The points of the other edge, the oldest first.</summary>
    public Vector3[] arPosB = [];

    /// <summary>Seconds in which the head of the trail runs through all points.</summary>
    public float DurationSec;
    public float GenerationSegPerFrame;
    public float AnimFPS;
    public float MaxLengthSec;
    public float fLengthR = 1;

    MeshRenderer? meshf;
    Mesh? mesh;
    float fTimeFromStart;

    protected override void OnCreated() => MakeMesh();

    protected override void OnRenewed()
    {
        fTimeFromStart = 0;
        if (meshf.IsAlive())
            meshf.Mesh = mesh;
    }

    protected override void OnRemoved() => Engine.Destroy(mesh);

    void MakeMesh()
    {
        meshf = Node.Get<MeshRenderer>();
        if (meshf == null)
            return;

        mesh = new() { Dynamic = true };
        meshf.Mesh = mesh;
    }

    public bool IsEnded() => DurationSec < fTimeFromStart;

    public void RestartRibbon()
    {
        if (!meshf.IsAlive())
            MakeMesh();
        fTimeFromStart = 0;
        if (mesh == null)
            return;

        int points = Math.Min(arPosA.Length, arPosB.Length);
        mesh.Vertices = new Vector3[2 * points];
        mesh.Uvs = new Vector2[2 * points];
        mesh.Colors = new Color[2 * points];
        Array.Fill(mesh.Colors, Color.White);
        mesh.Triangles = new int[Math.Max(6 * points - 6, 0)];
        for (int i = 0, at = 0; i < points - 1; i++)
        {
            int corner = 2 * i;
            foreach (int next in (ReadOnlySpan<int>)[0, 1, 2, 2, 1, 3])
                mesh.Triangles[at++] = corner + next;
        }
        mesh.Upload(0, 0);
    }

    public void UpdateRibbon(float fDeltaTime)
    {
        fTimeFromStart += fDeltaTime;
        RefreshMesh();
    }

    /// <summary>Builds the trail from the newest point that the head has reached back to older ones.</summary>
    void RefreshMesh()
    {
        if (mesh == null)
            return;

        int last = mesh.Vertices.Length / 2 - 1;
        if (IsEnded() || last < 1 || DurationSec <= 0)
        {
            mesh.Upload(0, 0);
            return;
        }
        fLengthR = Math.Clamp(fLengthR, 0, Longest);
        int head = Math.Clamp(Num.Round(fTimeFromStart / DurationSec * last), 0, last);
        int tail = Math.Max(head - Num.Round(fLengthR * MaxLengthSec * AnimFPS * GenerationSegPerFrame), 0);
        int count = (int)MathF.Ceiling(fLengthR * (head - tail));
        if (count == 0)
        {
            mesh.Upload(0, 0);
            return;
        }
        for (int i = 0; i <= count; i++)
        {
            float along = (float)i / count;
            mesh.Vertices[2 * i] = arPosA[head - i];
            mesh.Vertices[2 * i + 1] = arPosB[head - i];
            mesh.Uvs[2 * i] = new(along, 0);
            mesh.Uvs[2 * i + 1] = new(along, 1);
        }
        mesh.Upload(2 * count + 2, 6 * count);
    }
}
