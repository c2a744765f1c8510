/*
 * Builds small scenes in a hidden window, draws them and compares single pixels with the colours
 * they should have. Most tests place squares with TestWindow.Square, call stage.Show to step the
 * engine and read the picture back, and then ask stage.At for a colour by its place in the scene.
 * The background is blue, so blue means that nothing was drawn there. Other tests draw into render
 * textures, or check shaders, allocations and the engine's messages.
 */
using Vorn.Desktop;

namespace Orvel.PlayTests;

/// <summary>What the window shows is what the scene says.</summary>
public sealed class WindowTests : IDisposable
{
    const int Red = 0xFF0000;
    const int Green = 0x00FF00;
    const int Blue = 0x0000FF;
    const int White = 0xFFFFFF;

    /// <summary>
    /// Made anew for each test, before its body runs, so nodes and shaders find an engine and a
    /// window.
    /// </summary>
    readonly TestWindow stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void X_is_right_y_is_up_the_near_hides_the_far_and_backs_are_not_seen()
    {
        TestWindow.Square(new Color(1, 0, 0), new Vector3(5, 3, 0));
        // The green square spans x from 3 to 7 and the red one from 4 to 6. The camera stands at z
        // = -10, so red is nearer, and only green is left at 6.5.
        TestWindow.Square(new Color(0, 1, 0), new Vector3(5, 3, 1), 4);
        TestWindow.Square(new Color(1, 1, 1), new Vector3(-5, 3, 0)).Node.LocalEuler = new Vector3(0, 180, 0);
        stage.Show();
        Assert.Equal((Red, Green), (stage.At(5, 3), stage.At(6.5f, 3))); // the near one, and what it does not hide
        Assert.Equal(Blue, stage.At(-5, 3)); // a square is not seen from behind
        // The same place below the middle is empty, which a picture upside down would not pass.
        Assert.Equal(Blue, stage.At(5, -3));
    }

    [Fact]
    public void A_mirrored_mesh_shows_its_front_and_so_does_the_next_one()
    {
        // A negative scale on one axis turns the order of a triangle's corners around, so the
        // front would be taken for the back if drawing did not allow for it. The plain square
        // after it shows that this does not stick.
        TestWindow.Square(new Color(1, 0, 0), new Vector3(-5, 0, 0)).Node.LocalScale = new Vector3(-1, 1, 1);
        TestWindow.Square(new Color(0, 1, 0), default);
        MeshRenderer skinned = TestWindow.Square(Color.White, new Vector3(5, 0, 0));
        Mesh mesh = skinned.Mesh!;
        // Indices of zero and weights of UnitX tie each corner wholly to bone 0, the node itself,
        // whose scale then mirrors the skin.
        mesh.BoneIndices = new Vector4[4];
        mesh.BoneWeights = [.. Enumerable.Repeat(Vector4.UnitX, 4)];
        mesh.BindPoses = [Matrix4x4.Identity];
        // Square has uploaded the mesh already, so it is uploaded again with its bones.
        mesh.Upload();
        // Without its mesh the plain renderer draws nothing, and what is seen comes from the skin.
        skinned.Mesh = null;
        var skin = skinned.Node.Add<SkinRenderer>();
        skin.Mesh = mesh;
        skin.Shared = skinned.Shared;
        skin.Bones = [skinned.Node];
        skinned.Node.LocalScale = new Vector3(1, -1, 1);
        stage.Show();
        Assert.Equal((Red, Green, White), (stage.At(-5, 0), stage.At(0, 0), stage.At(5, 0)));
    }

    [Fact]
    public void The_lamps_next_to_the_camera_shine_and_dark_ones_do_not_count()
    {
        Shader lit = TestWindow.Flat();
        lit.Passes[0].Fragment =
            "in vec2 vUv; void main() { oColor = vec4(lampLight(vec3(0.0), vec3(0.0, 0.0, -1.0)), 1.0); }";
        TestWindow.Square(Color.White, default).Shared!.Shader = lit;
        // Lamp 7 is the nearest to the camera but has no strength. Lamps 3 to 6 are green and come
        // next, and 0 to 2 are red and farthest.
        for (int i = 0; i < 8; i++)
        {
            Light lamp = new Node("Lamp") { LocalPosition = new Vector3(0, 0, -1 - i) }.Add<Light>();
            lamp.Kind = LightKind.Point;
            lamp.Range = 1000;
            lamp.Color = i < 3 ? new Color(1, 0, 0) : new Color(0, 0.3f, 0);
            lamp.Strength = i < 7 ? 1 : 0;
        }
        stage.Show();
        // The camera stands at z = -10, so the nearest lamps that shine are the four green ones.
        int color = stage.At(0, 0);
        Assert.Equal(0, color >> 16);
        // Four lamps of 0.3 give more than full green. If the dark one took a place, three would
        // give 0.9, about 230. Red is 0 here, so the shifted number is green alone.
        Assert.True((color >> 8) > 250, $"{color:X6}");
    }

    [Fact]
    public void A_texture_that_begins_to_repeat_still_blends_into_one_colour_from_afar()
    {
        const int size = 256;
        var dots = new Texture(size, size, new byte[size * size * 4]);
        // The white dots run in diagonals, one in four in each row. The square is 40 pixels wide
        // for 256 dots, so a pixel blends several, and 255 / 4 is about 0x40.
        for (int i = 0; i < size * size; i++)
            dots.Pixels.AsSpan(i * 4, 4).Fill((i + i / size) % 4 == 0 ? (byte)255 : (byte)0);
        Material wall = TestWindow.Square(Color.White, default).Shared!;
        wall.MainTexture = dots;
        stage.Show();
        int before = stage.At(0.3f, 0);
        // The texture has been drawn once by now, so the change has to reach one already in use.
        dots.Repeats = true;
        wall.Set(Shader.Id("_MainTex_ST"), new Vector4(2, 2, 0, 0));
        stage.Show();
        Assert.Equal((0x404040, 0x404040), (before, stage.At(0.3f, 0))); // a dot in four is white
    }

    [Fact]
    public void A_mesh_much_wider_than_the_picture_is_whole_up_to_the_edges_wherever_it_stands()
    {
        const int Squares = 4000;
        MeshRenderer band = TestWindow.Square(new Color(1, 0, 0), default);
        // The corners stand in pairs, below and above, 0.05 apart, so the band is 200 units or
        // 4000 pixels wide. Square n uses the corners 2n to 2n + 3, in the same turning order as
        // TestWindow.Square.
        band.Mesh = new Mesh
        {
            Vertices =
            [
                .. Enumerable.Range(0, Squares * 2 + 2).Select(i => new Vector3(i / 2 * 0.05f, i % 2 * 2 - 1, 0)),
            ],
            Triangles =
            [
                .. Enumerable.Range(0, Squares).SelectMany(n => new[] { 0, 1, 3, 0, 3, 2 }.Select(i => n * 2 + i)),
            ],
        };
        band.Mesh.Upload();
        // The view spans x from -16 to 16. The band covers it with its beginning, its middle and
        // its end: from -183 it reaches to 17.
        foreach (float left in (float[])[-17, -90, -183])
        {
            band.Node.LocalPosition = new Vector3(left, 0, 0);
            stage.Show();
            for (float x = -15.9f; x < 16; x += 0.3f)
                Assert.Equal(Red, stage.At(x, 0));
        }
    }

    [Fact]
    public void A_skin_follows_its_bones()
    {
        Mesh mesh = TestWindow.Square(Color.White, default).Mesh!;
        // Only the mesh is wanted; the square itself would be drawn at the origin, where blue is
        // expected.
        Engine.DestroyNow(Scenes.Find("Square"));
        mesh.BoneIndices = [new(1, 0, 0, 0), new(1, 0, 0, 0), new(1, 0, 0, 0), new(1, 0, 0, 0)];
        mesh.BoneWeights = [Vector4.UnitX, Vector4.UnitX, Vector4.UnitX, Vector4.UnitX];
        mesh.BindPoses = [Matrix4x4.Identity, Matrix4x4.Identity];
        mesh.Upload();
        var root = new Node("Root");
        var skin = root.Add<SkinRenderer>();
        skin.Mesh = mesh;
        skin.Shared = new Material(TestWindow.Flat());
        // Each corner hangs on bone 1, which moves the square to x = 8 and doubles it, so it spans
        // 6 to 10. The point (9.5, 1.5) is white only if the scale counts too.
        skin.Bones =
        [
            root,
            new Node("Bone", root) { LocalPosition = new Vector3(8, 0, 0), LocalScale = new Vector3(2) },
        ];
        stage.Show();
        Assert.Equal((Blue, White, White), (stage.At(0, 0), stage.At(8, 0), stage.At(9.5f, 1.5f)));
    }

    [Fact]
    public void A_figure_of_a_higher_order_is_drawn_over_what_is_nearer()
    {
        TestWindow.Square(new Color(1, 0, 0), new Vector3(0, 0, -5), 4);
        TestWindow.Square(new Color(0, 1, 0), default).Node.Add<DrawGroup>().Order = 10;
        stage.Show();
        // Green covers the middle up to 1, although red is nearer; at 1.5 there is only red.
        Assert.Equal((Green, Red), (stage.At(0, 0), stage.At(1.5f, 0)));
    }

    [Fact]
    public void A_camera_can_draw_into_a_texture_that_is_then_copied_and_read()
    {
        var target = new RenderTexture(64, 64, 24, false);
        stage.Camera.Target = target;
        TestWindow.Square(new Color(1, 0, 0), new Vector3(0, 5, 0), 8);
        // Draws at once, without a step of the engine.
        stage.Camera.Render();

        var half = new RenderTexture(32, 32, 0, true);
        Draw.Copy(target, half);
        var read = new Texture(64, 64, new byte[64 * 64 * 4]);
        Draw.Read(half, read);
        // Rows count from the bottom. The square spans y from 1 to 9 of a view from -9 to 9, so
        // row 50, at about 5, is red and row 10, at about -6, is blue. A flip in the copy or the
        // reading would swap them.
        Assert.Equal((Red, Blue), (TestWindow.At(read, 32, 50), TestWindow.At(read, 32, 10)));
    }

    static Texture GreenDot() => new(1, 1, [0, 255, 0, 255]);

    /// <summary>A shader that multiplies the texture by the light map.</summary>
    static Shader Lit(string vertex)
    {
        // The caller brings the vertex part, since one test draws a mesh and the other fills a
        // whole target.
        var shader = new Shader("lit").Declare("_MainTex", Texture.White);
        const string Fragment = "in vec2 vUv; void main() { oColor = mainPicture(vUv) * texture(uLightMap, vUv); }";
        shader.Passes.Add(new ShaderPass { Vertex = vertex, Fragment = Fragment });
        return shader;
    }

    [Fact]
    public void A_shader_reads_white_where_no_light_was_baked()
    {
        MeshRenderer lit = TestWindow.Square(Color.White, new Vector3(-5, 0, 0));
        MeshRenderer unlit = TestWindow.Square(Color.White, new Vector3(5, 0, 0));
        // Both squares share one material, so the difference can only come from the renderer's own
        // LightMap.
        lit.Shared = unlit.Shared = new Material(Lit(TestWindow.Flat().Passes[0].Vertex));
        Draw.LightMaps.Add(new() { Color = GreenDot() });
        lit.LightMap = 0;
        stage.Show();
        Assert.Equal((Green, White), (stage.At(-5, 0), stage.At(5, 0)));
    }

    [Fact]
    public void A_shader_reads_the_picture_that_is_copied_through_it()
    {
        var copy = new RenderTexture(8, 8, 0, false);
        // The green dot arrives as the main picture. No light map is given, so it is multiplied by
        // white and stays green.
        Draw.Copy(GreenDot(), copy, new Material(Lit("out vec2 vUv; void main() { gl_Position = coverAll(vUv); }")));
        var read = new Texture(8, 8, new byte[8 * 8 * 4]);
        Draw.Read(copy, read);
        Assert.Equal(Green, TestWindow.At(read, 4, 4));
    }

    [Fact]
    public void All_shaders_of_the_content_compile()
    {
        string folder = Path.Combine(Files.Content, "shader");
        string[] files = Directory.GetFiles(folder, "*.shader.json");
        Assert.NotEmpty(files);
        foreach (string file in files)
        {
            string name = JsonValue.Parse(File.ReadAllText(file))!.Member("name")!.Text;
            // The pattern also fails on null, when no shader of that name is found.
            Assert.True(Shader.Find(name) is { Supported: true }, $"{file}: {name}");
        }
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        for (int i = 0; i < 50; i++)
            TestWindow.Square(Color.White, new Vector3(i % 10, i / 10, 0));
        // The first frames may still fill caches and buffers, so they are not counted. Step is
        // used rather than Show, which would also read the picture back.
        for (int i = 0; i < 5; i++)
            stage.Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 20; i++)
            stage.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void The_game_hears_that_memory_is_short_but_only_once_in_a_while()
    {
        int told = 0;
        Engine.LowMemory += () => told++;
        int frames = 0;
        using var loop = new Loop(Engine.Current!, stage.Window) { FixedDelta = 50 };
        loop.AfterFrame = () =>
        {
            // A collection after each frame keeps giving cause for the message, so that only the
            // time between messages limits their number. Two frames make 100 s, so they must be at
            // least three frames apart.
            GC.Collect();
            if (++frames == 7)
                loop.Stop();
        };
        loop.Run();
        Assert.Equal(2, told); // a frame counts as 50 s, and the game is told at most every 120 s
    }

    [Fact]
    public void A_shader_with_a_fault_is_not_supported_and_the_plain_one_draws()
    {
        Shader shader = TestWindow.Flat();
        // The name is declared nowhere, so this cannot compile.
        shader.Passes[0].Fragment = "void main() { oColor = nothing; }";
        TestWindow.Square(Color.White, default).Shared!.Shader = shader;
        stage.Show();
        Assert.False(shader.Supported);
        // Any colour but the background's will do: it shows that something was drawn in its place.
        Assert.NotEqual(Blue, stage.At(0, 0));
    }
}
