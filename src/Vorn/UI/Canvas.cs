namespace Vorn;

/// <summary>Collects the graphics below it into meshes.</summary>
public sealed class Canvas : Component
{
    bool ownOrder;
    int order;
    Camera? camera;

    /// <summary>
    /// Whether a canvas inside another is drawn by its own <see cref="Order"/>, and not by that of the other. A root
    /// canvas always is.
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

    /// <summary>
    /// False while a click that begins at this position would be ignored, because the player cannot have seen yet what
    /// the clicks before it did. True also where there is nothing to click.
    /// </summary>
    public static bool TakesClickAt(Vector2 screen) => World?.Clicks.IsSeen(screen, NodeAt(screen)) ?? false;

    /// <summary>
    /// Called when something was asked for, such as an answer of the server. If a click did that, its button takes no
    /// other click until the player can have seen the answer; otherwise nothing happens.
    /// </summary>
    /// <param name="isOpen">Whether the answer is still awaited. It is asked every frame.</param>
    public static void ClickAwaits(Func<bool> isOpen) => World?.Clicks.Await(isOpen);

    /// <summary>
    /// Called when a part of the screen that was used before shows something else. Its buttons no longer wait for what
    /// they have asked for. Where one of them was pressed last, no click counts until the player can have seen what is
    /// there now.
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
