namespace Vorn;

/// <summary>Collects the graphics at its node and below into meshes.</summary>
public sealed class Canvas : Component
{
    bool ownOrder;
    int order;
    Camera? camera;

    /// <summary>
    /// Whether a canvas within another one uses its own <see cref="Order"/>. If not, it is drawn in the order of the
    /// outer canvas. A root canvas always uses its own.
    /// </summary>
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

    /// <summary>
    /// The camera whose view a root canvas covers. If null, the canvas stays where it is in the scene.
    /// </summary>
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

    /// <summary>Brings layouts and meshes up to date now. This also happens before each frame is drawn.</summary>
    public static void UpdateAll() => World?.Update();

    /// <summary>Clicks what is at this position of the screen, like a short tap of a finger.</summary>
    public static void ClickAt(Vector2 screen) => World?.ClickAt(screen);

    /// <summary>The node that a finger at this position of the screen would touch. Null if there is none.</summary>
    public static Node? NodeAt(Vector2 screen) => World?.NodeAt(screen);

    /// <summary>
    /// Whether a click at this position would count. It is ignored if the player cannot have seen yet what his last
    /// clicks have done. True also where there is nothing to click.
    /// </summary>
    public static bool TakesClickAt(Vector2 screen) => World?.Clicks.IsSeen(screen, NodeAt(screen)) ?? false;

    /// <summary>
    /// To be called when the game begins to wait for something, such as an answer of the server. If a click has caused
    /// that, the clicked button ignores further clicks until the player can have seen the answer. Otherwise nothing
    /// happens.
    /// </summary>
    /// <param name="isOpen">Whether the answer is still awaited. Called every frame until it is false.</param>
    public static void ClickAwaits(Func<bool> isOpen) => World?.Clicks.Await(isOpen);

    /// <summary>
    /// To be called when a part of the screen gets other content. Its buttons no longer wait for an answer. Where the
    /// player last pressed one of them, clicks are ignored until he can have seen the new content.
    /// </summary>
    public static void ResetClicks(Node part) => World?.Clicks.Renew(part);

    static CanvasWorld? World => Engine.Current?.Canvases;

    internal readonly CanvasContent Content;

    public Canvas() => Content = new(this);

    /// <summary>The topmost canvas above, or this one.</summary>
    public Canvas Root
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
    /// Sets the size of a root canvas that has a camera or a <see cref="CanvasFit"/>. With a camera, also sets the
    /// position and scale at which the canvas covers the view.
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
