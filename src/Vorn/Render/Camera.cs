namespace Vorn;

/// <summary>
/// Looks at a scene. Points on the screen are measured from the lower left, in units of 1/1080 of the picture's height.
/// </summary>
public sealed partial class Camera : Component
{
    float aspect;

    /// <summary>The live camera that is marked as the main one.</summary>
    public static Camera? Main
    {
        get
        {
            if (Engine.Current is not { } engine)
                return null;

            var cameras = engine.Drawing.Cameras;
            for (int i = 0; i < cameras.Count; i++)
                if (cameras[i].IsMain)
                    return cameras[i];
            return null;
        }
    }

    /// <summary>All live cameras, the lowest depth first.</summary>
    public static void All(List<Camera> into)
    {
        into.Clear();
        if (Engine.Current is not { } engine)
            return;

        var cameras = engine.Drawing.Cameras;
        for (int i = 0; i < cameras.Count; i++)
        {
            int at = into.Count;
            while (at > 0 && into[at - 1].Depth > cameras[i].Depth)
                at--;
            into.Insert(at, cameras[i]);
        }
    }

    [Data]
    public bool IsMain { get; set; }

    /// <summary>The vertical field of view, in degrees.</summary>
    [Data]
    public float Fov { get; set; } = 60f;

    /// <summary>Half the height of the view if <see cref="Ortho"/> is true.</summary>
    [Data]
    public float OrthoSize { get; set; } = 5f;

    [Data]
    public float Near { get; set; } = 0.3f;

    [Data]
    public float Far { get; set; } = 1000f;

    [Data]
    public float Depth { get; set; }

    [Data]
    public bool Ortho { get; set; }

    [Data]
    public int Mask { get; set; } = -1;

    /// <summary>Names of layers, for templates: when the camera is created, they replace <see cref="Mask"/>.</summary>
    [Data]
    public string[] MaskLayers { get; set; } = [];

    [Data]
    public ClearKind Clear { get; set; }

    [Data]
    public Color Background { get; set; } = Color.Black;

    [Data]
    public RenderTexture? Target { get; set; }

    /// <summary>
    /// Width divided by height: that of the target, or of the game's picture if there is no target. Another value can
    /// be set; 0 undoes that.
    /// </summary>
    public float Aspect
    {
        get =>
            aspect > 0 ? aspect
            : Target.IsAlive() ? (float)Target.Width / Target.Height
            : (float)Draw.PixelWidth / Draw.PixelHeight;
        set => aspect = value;
    }

    /// <summary>From the world to the camera's space: x right, y up, z forward.</summary>
    public Matrix4x4 View
    {
        get
        {
            var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation));
            turn.Translation = Vector3.TransformNormal(-Node.Position, turn);
            return turn;
        }
    }

    /// <summary>Left-handed, with depths from 0 to 1.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            float near = Math.Max(Near, Ortho ? float.MinValue : 0.001f);
            float far = Math.Max(Far, near + 0.001f);
            return Ortho
                ? Matrix4x4.CreateOrthographicLeftHanded(OrthoSize * 2 * Aspect, OrthoSize * 2, near, far)
                : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(
                    Math.Clamp(Fov, 0.01f, 179f) * Num.DegToRad,
                    Aspect,
                    near,
                    far
                );
        }
    }

    /// <summary>Where a point of the world is on the screen; z is its distance in front of the camera.</summary>
    public Vector3 ToScreen(Vector3 world) => ToView(world) * new Vector3(Draw.Width, Draw.Height, 1);

    /// <summary>Like <see cref="ToScreen"/>, but x and y go from 0 to 1 across the view.</summary>
    public Vector3 ToView(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var half = HalfView(seen.Z);
        return new Vector3(0.5f + seen.X / half.X * 0.5f, 0.5f + seen.Y / half.Y * 0.5f, seen.Z);
    }

    /// <summary>The ray that starts at the near plane and runs through this point of the screen.</summary>
    public Ray Ray(Vector2 screen)
    {
        var at = screen / new Vector2(Draw.Width, Draw.Height) * 2 - Vector2.One;
        var near = new Vector3(at * HalfView(Near), Near);
        var dir = Ortho ? Vector3.UnitZ : Vector3.Normalize(new Vector3(at * HalfView(1), 1));
        var turn = Node.Rotation;
        return new Ray(Node.Position + Vector3.Transform(near, turn), Vector3.Transform(dir, turn));
    }

    /// <summary>
    /// Half the width and height of the view at a distance in front of the camera. With perspective, a negative
    /// distance gives negative sizes, so <see cref="ToView"/> mirrors points behind the camera.
    /// </summary>
    Vector2 HalfView(float distance)
    {
        if (Ortho)
            return new Vector2(OrthoSize * Aspect, OrthoSize);

        if (MathF.Abs(distance) < 1e-6f)
            distance = 1e-6f;
        float height = MathF.Tan(Fov * 0.5f * Num.DegToRad) * distance;
        return new Vector2(height * Aspect, height);
    }

    /// <summary>Draws once, now, into the target; the camera need not be live.</summary>
    public void Render() => Engine.Current?.Drawing.Render(this);

    /// <summary>Run when the camera's picture is complete, before its image effects.</summary>
    public List<BlitList> AfterTransparent { get; } = [];

    internal override void GetReady()
    {
        if (MaskLayers.Length == 0)
            return;

        Mask = Layers.Mask(MaskLayers);
        MaskLayers = [];
    }

    internal override void Join() => Engine.Current?.Drawing.Cameras.Add(this);

    internal override void Leave() => Engine.Current?.Drawing.Cameras.Remove(this);
}
