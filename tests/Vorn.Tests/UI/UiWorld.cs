namespace Vorn.Tests;

/// <summary>A UI root with a camera and a canvas of 1920 × 1080, and fingers to press on it.</summary>
public abstract class UiWorld : World
{
    protected readonly Camera Eye;
    protected readonly Canvas Main;
    protected readonly NullPlatform Window;
    protected readonly InputFrame Hands = new();

    protected UiWorld(bool systemFonts = false)
    {
        FontFinder.IsOn = systemFonts;
        Window = (NullPlatform)Engine.Platform;
        var root = new Node("UIRoot") { LocalPosition = new(100, 50, 7), Layer = 0 };
        Eye = new Node("Camera", root) { LocalPosition = new(0, 0, -100) }.Add<Camera>();
        Eye.Ortho = true;
        Eye.OrthoSize = 5;
        Eye.Mask = 1;
        var main = new Node("Canvas_Main", root) { Active = false };
        main.Add<CanvasFit>();
        Main = main.Add<Canvas>();
        Main.Camera = Eye;
        main.Active = true;
    }

    public override void Dispose()
    {
        FontFinder.IsOn = true;
        base.Dispose();
    }

    protected void Step(float delta = 0.02f) => Engine.Step(delta);

    protected static T Make<T>(
        string name,
        Node parent,
        float x = 0,
        float y = 0,
        float width = 100,
        float height = 100
    )
        where T : Component, new()
    {
        var node = new Node(name, parent);
        var rect = node.Add<UiRect>();
        rect.Anchored = new(x, y);
        rect.SizeOffset = new(width, height);
        return rect as T ?? node.Add<T>();
    }

    /// <summary>Has just these fingers on the screen, in canvas units from its middle, and plays a frame.</summary>
    protected void Touch(params (int Id, float X, float Y)[] fingers)
    {
        Hands.Clear();
        foreach (var (id, x, y) in fingers)
            Hands.Fingers.Add(new() { Id = id, Position = new(960 + x, 540 + y) });
        Input.Feed(Hands);
        Step();
    }

    protected List<DrawItem> Drawn() => Window.LastDraw!.Items;

    /// <summary>The vertices of the drawn meshes in canvas units, in drawing order.</summary>
    protected Vector2[] Points() =>
        [
            .. Drawn()
                .SelectMany(i =>
                    i.Mesh.Vertices.Take(i.Mesh.VertexCount)
                        .Select(v => Main.Node.PointToLocal(Vector3.Transform(v, i.World)))
                )
                .Select(v => new Vector2(MathF.Round(v.X, 2), MathF.Round(v.Y, 2))),
        ];
}
