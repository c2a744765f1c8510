namespace Orvel;

/// <summary>A picture that fills the view of a camera at some distance.</summary>
public sealed class UI3DPanel : Component
{
    public Camera? tarCamera;
    public float aspectRate = 1.778f;
    public bool buildOnce;

    /// <summary>The renderer that is given the panel's mesh.</summary>
    public MeshRenderer? filter;

    /// <summary>The renderer with the panel's material. Without a material, the panel is not built.</summary>
    public MeshRenderer? render;
    public float zOffset = 100;

    /// <summary>
    /// Whether the picture keeps <see cref="aspectRate"/>. It may then reach beyond the view on two sides.
    /// </summary>
    public bool aspect;

    /// <summary>The window's width when the panel was last fitted or became active; 0 before that.</summary>
    int fittedTo;

    public float Zoffset
    {
        get => zOffset;
        set => Change(ref zOffset, value);
    }
    public bool Aspect
    {
        get => aspect;
        set => Change(ref aspect, value);
    }

    void Change<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;

        field = value;
        Build();
    }

    protected override void OnEnabled()
    {
        Draw.Resized += FitLater;
        bool isStale = fittedTo != 0 && fittedTo != Draw.Width;
        fittedTo = Draw.Width;
        if (isStale || (filter.IsAlive() && !filter.Mesh.IsAlive()))
            Build();
    }

    protected override void OnDisabled() => Draw.Resized -= FitLater;

    // Fits later, as the camera may have to adapt its own view to the new window first.
    void FitLater() => Engine.Post(Fit);

    void Fit()
    {
        if (!IsLive)
            return;

        fittedTo = Draw.Width;
        Build();
    }

    public void Build()
    {
        if (!filter.IsAlive() || !render.IsAlive() || !render.Shared.IsAlive() || (buildOnce && filter.Mesh.IsAlive()))
            return;

        // The old mesh is not destroyed, as the template or a copy of this panel may use it. Once none of them uses it,
        // it is freed.
        filter.Mesh = GetMesh(zOffset);
    }

    /// <summary>
    /// Moves the panel to that distance from the camera, and makes the mesh that fills the view there. Null without a
    /// camera.
    /// </summary>
    public Mesh? GetMesh(float zoffset)
    {
        if (!tarCamera.IsAlive())
            return null;

        var eye = tarCamera.Node;
        Node.Position = eye.Position + eye.Forward * zoffset;
        Node.Rotation = Quaternion.Identity;
        Node.LocalScale = Vector3.One;

        float high = tarCamera.Ortho ? tarCamera.OrthoSize : MathF.Tan(tarCamera.Fov / 2 * Num.DegToRad) * zoffset;
        float wide = high * tarCamera.Aspect;
        bool keepsRate = aspect && aspectRate > 0;
        if (keepsRate && tarCamera.Aspect < aspectRate)
            wide = high * aspectRate;
        else if (keepsRate)
            high = wide / aspectRate;

        // A parent of the panel may be scaled.
        float scale = Node.WorldScale.X != 0 ? Node.WorldScale.X : 1;
        var right = (tarCamera.Ortho ? eye.Right : Vector3.UnitX) * wide / scale;
        var up = (tarCamera.Ortho ? eye.Up : Vector3.UnitY) * high / scale;
        var mesh = new Mesh
        {
            Vertices = [up - right, up + right, -up - right, right - up],
            Uvs = [new(0, 1), new(1, 1), new(0, 0), new(1, 0)],
            Colors = [Color.White, Color.White, Color.White, Color.White],
            Triangles = [0, 1, 3, 0, 3, 2],
        };
        mesh.Upload();
        return mesh;
    }
}
