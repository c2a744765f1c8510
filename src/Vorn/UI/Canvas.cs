namespace Vorn;

/// <summary>Collects the graphics below it into meshes.</summary>
public sealed class Canvas : Component
{
    bool ownOrder;
    int order;
    Camera? camera;

    /// <summary>Drawn by its own order instead of its place in the tree.</summary>
    [Data]
    public bool OwnOrder
    {
        get => ownOrder;
        set
        {
            if (ownOrder == value)
                return;

            ownOrder = value;
            World?.OrderChanged();
        }
    }

    [Data]
    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;

            order = value;
            World?.OrderChanged();
        }
    }

    /// <summary>The camera whose view a root canvas covers. Without one it stands in the scene as it is.</summary>
    [Data]
    public Camera? Camera
    {
        get => camera;
        set
        {
            camera = value;
            if (IsReady)
                Fit();
        }
    }

    /// <summary>Brings layouts and meshes up to date now; before a frame is drawn it happens by itself.</summary>
    public static void UpdateAll() => World?.Update();

    /// <summary>Clicks what lies at this place of the screen, as a quick finger would.</summary>
    public static void ClickAt(Vector2 screen) => World?.ClickAt(screen);

    /// <summary>What a finger at this place of the screen would touch.</summary>
    public static Node? NodeAt(Vector2 screen) => World?.NodeAt(screen);

    /// <summary>Whether a click that begins at this place now would count, as far as the ones before it go.</summary>
    public static bool TakesClickAt(Vector2 screen) => World?.Clicks.IsSeen(screen, NodeAt(screen)) ?? false;

    /// <summary>
    /// Tells what the click that is being handled has asked for; nothing happens outside of clicks. Its button takes no
    /// other one until the player can have seen the answer.
    /// </summary>
    /// <param name="isOpen">Whether the answer is still awaited. It is asked every frame.</param>
    public static void ClickAwaits(Func<bool> isOpen) => World?.Clicks.Await(isOpen);

    /// <summary>
    /// Tells that this part, which was used before, now shows something else. Its buttons wait for nothing that they
    /// have asked for, and take no click that begins before the player can have seen what they are for.
    /// </summary>
    public static void ResetClicks(Node part) => World?.Clicks.Renew(part);

    static CanvasWorld? World => Engine.Current?.Canvases;

    internal readonly CanvasContent Content;

    public Canvas() => Content = new(this);

    /// <summary>The topmost canvas above, or this one.</summary>
    internal Canvas Root
    {
        get
        {
            var top = this;
            while (top.Node.Above<Canvas>() is { } above)
                top = above;
            return top;
        }
    }

    /// <summary>
    /// Gives a root canvas the size of its view, and the place and scale that make it cover that view.
    /// </summary>
    internal void Fit()
    {
        var camera = this.camera.IsAlive() && this.camera.Node.IsAlive() ? this.camera : null;
        var scaler = Node.Get<CanvasFit>();
        if ((camera is null && scaler is null) || Node.Above<Canvas>() is not null)
            return;

        float aspect = camera?.Aspect ?? (float)Draw.PixelWidth / Draw.PixelHeight;
        var size = scaler?.SizeFor(aspect) ?? new Vector2(Draw.Height * aspect, Draw.Height);
        var rect = Node.Get<UiRect>() ?? Node.Add<UiRect>();
        rect.SetOuter(size);
        if (camera is not null)
            Cover(camera, size, rect.Pivot);
    }

    void Cover(Camera camera, Vector2 size, Vector2 pivot)
    {
        var eye = camera.Node;
        float distance = Vector3.Dot(Node.Position - eye.Position, eye.Forward);
        if (distance <= camera.Near || distance >= camera.Far)
            distance = (camera.Near + camera.Far) * 0.5f;
        float height = camera.Ortho ? camera.OrthoSize * 2 : MathF.Tan(camera.Fov * 0.5f * Num.DegToRad) * distance * 2;
        float scale = height / size.Y;
        var off = (pivot - new Vector2(0.5f)) * size * scale;
        var at = eye.Position + eye.Forward * distance + eye.Right * off.X + eye.Up * off.Y;
        var above = Node.Parent?.WorldScale ?? Vector3.One;
        var local = new Vector3(scale) / new Vector3(Divisor(above.X), Divisor(above.Y), Divisor(above.Z));

        if (Vector3.Distance(Node.LocalScale, local) > scale * 1e-4f)
            Node.LocalScale = local;
        if (Vector3.Distance(Node.Position, at) > scale * 1e-2f)
            Node.Position = at;
        if (Vector3.Dot(Node.Forward, eye.Forward) < 0.999999f || Vector3.Dot(Node.Up, eye.Up) < 0.999999f)
            Node.Rotation = eye.Rotation;
    }

    static float Divisor(float v) => v == 0 ? 1 : v;

    internal override void GetReady() => Fit();

    internal override void Join() => World?.Add(this);

    internal override void Leave() => World?.Remove(this);

    protected internal override void OnRemoved() => Content.Free();
}
