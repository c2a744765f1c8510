using Vorn.Desktop;

namespace Orvel.PlayTests;

/// <summary>A real window with an engine in it, and the pixels it shows.</summary>
public sealed class TestWindow : IDisposable
{
    public const int Width = 640;
    public const int Height = 360;

    readonly DesktopPlatform window;
    readonly Engine engine;
    readonly Texture picture = new(Width, Height, new byte[Width * Height * 4]);

    /// <param name="hidden">False only on a virtual screen: no test shows anything on the user's own.</param>
    /// <param name="width">The window's width in pixels.</param>
    /// <param name="height">Its height.</param>
    public TestWindow(bool hidden = true, int width = Width, int height = Height)
    {
        Assert.SkipWhen(OperatingSystem.IsMacOS(), "macOS opens windows on the main thread only.");
        window = new DesktopPlatform(
            new WindowOptions
            {
                Width = width,
                Height = height,
                Samples = 4,
                Sound = false,
                Hidden = hidden,
            }
        );
        engine = new Engine(new EngineOptions { Platform = window });
        Camera = new Node("Camera") { LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();
        Camera.Ortho = true;
        Camera.OrthoSize = 9; // 32 × 18 units in a window of the usual size: 20 pixels a unit
        Camera.Background = new Color(0, 0, 1);
    }

    public Camera Camera { get; }
    public DesktopPlatform Window => window;

    public void Step()
    {
        engine.Step(1f / 60);
        window.Show(60);
    }

    public void Show()
    {
        Step();
        Draw.Read(null, picture);
    }

    /// <summary>The colour at a place of the plane z = 0, as 0xRRGGBB.</summary>
    public int At(float x, float y) => At(picture, (int)((x + 16) * 20), (int)((y + 9) * 20));

    public static int At(Texture picture, int x, int y)
    {
        int i = (y * picture.Width + x) * 4;
        byte[] p = picture.Pixels!;
        return p[i] << 16 | p[i + 1] << 8 | p[i + 2];
    }

    /// <summary>A list over the whole window, and the names of its rows that were clicked.</summary>
    public (ScrollView List, List<string> Clicked) ListOfButtons()
    {
        var clicked = new List<string>();
        var root = new Node("Canvas") { Active = false };
        root.Add<Canvas>().Camera = Camera;
        ScrollView list = Part("List", root, 1080).Add<ScrollView>();
        list.Content = Part("Rows", list.Node, 3000);
        for (int i = -5; i <= 5; i++)
        {
            Node row = Part($"{i}", list.Content, 200);
            row.Get<UiRect>()!.Anchored = new(0, i * 200);
            row.Add<Button>().Clicked.Add(_ => clicked.Add(row.Name));
        }
        root.Active = true;
        return (list, clicked);

        static Node Part(string name, Node parent, float height)
        {
            var part = new Node(name, parent);
            part.Add<UiRect>().SizeOffset = new(1000, height);
            part.Add<Image>();
            return part;
        }
    }

    /// <summary>An upright square that faces the camera, in one flat colour.</summary>
    public static MeshRenderer Square(Color color, Vector3 at, float size = 2)
    {
        float r = size / 2;
        var renderer = new Node("Square") { LocalPosition = at }.Add<MeshRenderer>();
        renderer.Mesh = new Mesh
        {
            Vertices = [new(-r, -r, 0), new(-r, r, 0), new(r, r, 0), new(r, -r, 0)],
            Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        renderer.Mesh.Upload();
        renderer.Shared = new Material(Flat());
        renderer.Shared.Set(Shader.Id("_Color"), color);
        return renderer;
    }

    public static Shader Flat()
    {
        var shader = new Shader("flat").Declare("_Color", Color.White).Declare("_MainTex", Texture.White);
        shader.Passes.Add(
            new ShaderPass
            {
                Vertex =
                    "out vec2 vUv; void main() { gl_Position = toScreen((placement() * vec4(aPosition, 1.0)).xyz); vUv = mainUv(); }",
                Fragment =
                    "uniform vec4 _Color; in vec2 vUv; void main() { oColor = texture(_MainTex, vUv) * _Color; }",
            }
        );
        return shader;
    }

    public void Dispose()
    {
        engine.Dispose();
        window.Dispose();
    }
}
