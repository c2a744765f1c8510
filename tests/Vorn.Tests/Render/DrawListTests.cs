/*
 * Checks what ends up in the list of things to draw, and in which order. A test builds a small
 * scene with Show, steps the engine by a frame and reads LastDraw of the platform, which holds the
 * passes and items of that frame. The fixture's camera stands at z = -10 and looks along +z, so
 * something at z = 1 is 11 away from it. A change to the scene shows up only after another step.
 */
namespace Vorn.Tests;

public class DrawListTests : World
{
    static readonly Shader solid = new("Solid");
    static readonly Shader glass = new("Glass", 3000);
    readonly NullPlatform platform;
    readonly Camera camera;

    public DrawListTests()
    {
        platform = (NullPlatform)Engine.Platform;
        camera = new Node("camera") { Position = new(0, 0, -10) }.Add<Camera>();
    }

    static Mesh Cube()
    {
        // One triangle is enough: its first two corners are opposite corners of a unit cube, so
        // the box around it is 1 wide on each axis.
        var mesh = new Mesh { Vertices = [new(-0.5f), new(0.5f), new(0.5f, -0.5f, -0.5f)], Triangles = [0, 1, 2] };
        mesh.Upload();
        return mesh;
    }

    static MeshRenderer Show(string name, Vector3 at, Shader shader, Node? parent = null)
    {
        // The renderer gets a mesh and a material of its own, so a test can change the queue or
        // the low detail form of one thing alone.
        var renderer = new Node(name, parent) { Position = at }.Add<MeshRenderer>();
        renderer.Mesh = Cube();
        renderer.Shared = new Material(shader);
        return renderer;
    }

    string Drawn()
    {
        // The step comes first because LastDraw would otherwise show the scene before the latest
        // change. An empty list gives an empty string.
        Engine.Step(0.02f);
        return string.Join(' ', platform.LastDraw!.Items.Select(i => i.From!.Node.Name));
    }

    [Fact]
    public void Solid_things_come_nearest_first_then_clear_ones_farthest_first()
    {
        Show("clear near", new(0, 0, 1), glass);
        Show("far", new(0, 0, 20), solid);
        Show("clear far", new(0, 0, 9), glass);
        Show("near", new(1, 0, 0), solid);
        // At 7 from the camera this is the nearest of all, yet its queue of 2501 puts it after the
        // solid ones at 2000 and before the clear ones at 3000: the queue counts before the
        // distance.
        Show("late", new(0, 0, -3), solid).Shared!.Queue = 2501;
        Assert.Equal("near far late clear far clear near", Drawn());
    }

    [Fact]
    public void A_camera_shows_what_is_live_in_its_layers_and_in_view()
    {
        var shown = Show("shown", default, solid);
        Show("beside", new(30, 0, 0), solid);
        Show("behind", new(0, 0, -12), solid);
        Show("too far", new(0, 0, 1500), solid);
        // Layer 1 is the second bit of a mask, and the camera's mask of 1 holds only the first
        // bit, that of layer 0.
        Show("other layer", default, solid).Node.Layer = 1;
        Show("off", default, solid).Active = false;
        Show("off above", default, solid, new Node("top") { Active = false });
        Show("no material", default, solid).SharedAll = [];
        camera.Mask = 1;
        Assert.Equal("shown", Drawn());

        Engine.Destroy(shown.Node); // out of the picture from the call on
        Assert.Equal("", Drawn());
        camera.Active = false;
        Engine.Step(0.02f);
        Assert.Empty(platform.LastDraw!.Passes);
    }

    /// <summary>
    /// The camera is 10 further back than away says. The error covers about 2.6 pixels at a
    /// distance of 10 and 0.26 at 100, where the coarse form will do. A scale of 10 brings it back
    /// to 2.6, and so does -10, as only the size of the scale counts.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "near")]
    [InlineData(90, 1, "far")]
    [InlineData(90, 10, "near")]
    [InlineData(90, -10, "near")]
    public void A_mesh_that_is_small_in_the_picture_is_drawn_in_its_low_detail_form(
        float away,
        float scale,
        string drawn
    )
    {
        var renderer = Show("figure", new(0, 0, away), solid);
        renderer.Node.LocalScale = new(scale);
        renderer.Mesh!.Name = "near";
        renderer.Mesh.LowDetail = Cube();
        renderer.Mesh.LowDetail.Name = "far";
        renderer.Mesh.LowDetailError = 30f / Draw.PixelHeight; // as large as a pixel at about 26 metres
        Engine.Step(0.02f);
        Assert.Equal(drawn, Assert.Single(platform.LastDraw!.Items).Mesh.Name);

        // Without its low detail form the mesh must be drawn itself, even at the distance where
        // the other one was chosen.
        Engine.DestroyNow(renderer.Mesh.LowDetail);
        Engine.Step(0.02f);
        Assert.Equal("near", Assert.Single(platform.LastDraw!.Items).Mesh.Name);
    }

    [Fact]
    public void A_draw_group_gives_its_order_to_the_renderers_below_it()
    {
        var hero = new Node("hero");
        var group = hero.Add<DrawGroup>();
        group.Order = 5;
        Show("body", default, solid, new Node("bone", hero));
        var inner = new Node("inner", hero);
        inner.Add<DrawGroup>().Order = -1;
        Show("under", default, solid, inner);
        // This is nearest to the camera but belongs to no group, so its order is 0 and it lies
        // between -1 and 5: the order counts before the distance.
        Show("stage", new(0, 0, -5), solid);
        Assert.Equal("under stage body", Drawn());
        Assert.Equal([-1, 0, 5], platform.LastDraw!.Items.Select(i => i.Order));
        group.Order = -2;
        Assert.Equal("body under stage", Drawn());
        group.Active = false;
        // The names are sorted on both sides, so this checks which renderers are drawn and not
        // their sequence.
        Assert.Equal("under body stage".Split(' ').Order(), Drawn().Split(' ').Order());
        Assert.Equal(0, platform.LastDraw!.Items[^1].Order);
    }

    [Fact]
    public void Cameras_draw_in_the_order_of_their_depth()
    {
        Show("thing", default, solid);
        var first = new Node("first").Add<Camera>();
        first.Depth = -1;
        Engine.Step(0.02f);
        Assert.Equal([first, camera], platform.LastDraw!.Passes.Select(p => p.Camera));
    }

    [Fact]
    public void A_camera_renders_on_demand_without_touching_the_frame()
    {
        Show("thing", default, solid);
        Engine.Step(0.02f);
        var frame = platform.LastDraw;
        camera.Target = new RenderTexture(64, 32, 16, false);
        camera.Render();
        // The picture made on demand is recorded in Renders, while LastDraw must still be that of
        // the step before.
        Assert.Equal((camera, camera.Target), Assert.Single(platform.Renders));
        Assert.Equal(frame, platform.LastDraw);
    }

    [Fact]
    public void A_camera_whose_aspect_is_set_to_0_has_that_of_its_target_again()
    {
        camera.Target = new RenderTexture(64, 32, 16, false);
        Assert.Equal(2f, camera.Aspect);
        camera.Aspect = 1.5f;
        camera.Aspect = 0;
        Assert.Equal(2f, camera.Aspect);
    }

    [Fact]
    public void An_own_material_or_a_property_block_changes_one_renderer_only()
    {
        int color = Shader.Id("_Color");
        var (a, b) = (Show("a", default, solid), Show("b", default, solid));
        b.Shared = a.Shared;
        a.Own!.Set(color, Color.Black);
        Assert.Same(a.Own, a.Shared);
        Assert.NotSame(a.Shared, b.Shared);
        Assert.False(b.Shared!.Has(color));

        var block = new PropertyBlock();
        block.Set(color, Color.White);
        b.SetBlock(block);
        // Emptying the block after handing it over shows that the renderer keeps the values
        // itself; GetBlock then fills the block from them again.
        block.Clear();
        b.GetBlock(block);
        Assert.Equal(Color.White, block.GetColor(color));
        Engine.Step(0.02f);
        Assert.Equal(
            [null, b.Node.Name],
            platform
                .LastDraw!.Items.OrderBy(i => i.From!.Node.Name)
                .Select(i => i.Block is null ? null : i.From!.Node.Name)
        );
    }

    [Fact]
    public void Skins_follow_their_bones()
    {
        var bone = new Node("bone") { Position = new(2, 0, 0) };
        var skin = new Node("skin").Add<SkinRenderer>();
        skin.Mesh = Cube();
        skin.Mesh.BindPoses = [Matrix4x4.CreateTranslation(0, -1, 0)];
        skin.Bones = [bone];
        skin.Shared = new Material(solid);
        Engine.Step(0.02f);
        Assert.Equal(new(2, -1, 0), Assert.Single(platform.LastDraw!.Items).Bones![0].Translation);
        // The skin's own node stays at the origin, so leaving the picture depends on where the
        // bones are.
        bone.Position = new(100, 0, 0); // out of the camera's view
        Engine.Step(0.02f);
        Assert.Empty(platform.LastDraw.Items);
    }

    [Fact]
    public void A_still_scene_allocates_nothing()
    {
        for (int i = 0; i < 100; i++)
            Show("thing", new(i % 10, i / 10, 0), i % 3 == 0 ? glass : solid);
        new Node("group").Add<DrawGroup>();
        // These steps let buffers and caches reach their final size, so that the measured ones
        // show only what a frame costs in a settled scene.
        for (int i = 0; i < 50; i++)
            Engine.Step(0.02f);
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 100; i++)
                    Engine.Step(0.02f);
            })
        );
    }
}
