/*
 * Checks how a camera maps points to the screen and back to rays, which camera counts as the main
 * one, and how layers, window sizes and blit lists are handled. The tests run in the world of the
 * base class and cast its platform to NullPlatform. They set the window's size there and read back
 * the copies that it recorded, so no real window is needed.
 */
namespace Vorn.Tests;

public class CameraTests : World
{
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{expected} expected, not {actual}");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Screen_points_count_from_the_lower_left_of_a_screen_that_is_1080_high(bool ortho)
    {
        ((NullPlatform)Engine.Platform).Width = 720;
        ((NullPlatform)Engine.Platform).Height = 360;
        var camera = new Node("camera") { Position = new(1, 2, 3), Euler = new(0, 90, 0) }.Add<Camera>();
        camera.Ortho = ortho;
        camera.OrthoSize = 10 * MathF.Tan(30 * Num.DegToRad); // both see the same at a distance of 10
        // The height stays 1080 and the width follows the shape of the window: 720 * 1080 / 360 =
        // 2160.
        Assert.Equal((2160, 1080), (Draw.Width, Draw.Height));

        // The camera looks along +x; this is the upper right corner of what it sees at a distance of 10.
        var corner = new Vector3(11, 2 + camera.OrthoSize, 3 - 2 * camera.OrthoSize);
        Near(new(2160, 1080, 10), camera.ToScreen(corner));
        Near(new(0.5f, 0.5f, 10), camera.ToView(new(11, 2, 3)));

        var ray = camera.Ray(new(2160, 1080));
        // The length is measured from the ray's own start, so the check fits both rays that leave
        // one point and orthographic ones that start side by side.
        float way = (corner - ray.From).Length();
        Near(corner, ray.At(way));

        // The matrices say the same as the functions.
        var clip = Vector4.Transform(new Vector4(corner, 1), camera.View * camera.Projection);
        Near(new(1, 1, 0), new(clip.X / clip.W, clip.Y / clip.W, 0));
        Assert.InRange(clip.Z / clip.W, 0, 1);
    }

    [Fact]
    public void The_main_camera_is_the_active_one_that_is_marked_as_main()
    {
        new Node("other").Add<Camera>();
        Assert.Null(Camera.Main);
        var main = new Node("main") { Active = false }.Add<Camera>();
        main.IsMain = true;
        Assert.Null(Camera.Main);
        main.Node.Active = true;
        Assert.Same(main, Camera.Main);
    }

    [Fact]
    public void A_camera_takes_the_layers_that_it_shows_by_name()
    {
        var camera = new Node("camera") { Active = false }.Add<Camera>();
        camera.MaskLayers = ["Ground"];
        camera.Node.Active = true;
        Assert.Equal(Layers.Mask("Ground"), camera.Mask);
    }

    [Fact]
    public void Listeners_are_notified_once_of_a_new_window_size()
    {
        int told = 0;
        // This step runs before the subscription, so told counts only later changes; the next one,
        // with the size unchanged, must add nothing.
        Engine.Step(0.02f);
        Draw.Resized += () => told++;
        Engine.Step(0.02f);
        ((NullPlatform)Engine.Platform).Width = 1000;
        Engine.Step(0.02f);
        Engine.Step(0.02f);
        Assert.Equal(1, told);
    }

    [Fact]
    public void A_blit_list_copies_through_its_temporary_targets_and_logs_a_missing_one()
    {
        var platform = (NullPlatform)Engine.Platform;
        var (picture, result, blur) = (
            new RenderTexture(100, 50, 16, false),
            new RenderTexture(50, 25, 0, false),
            new Material((Shader?)null)
        );
        var list = new BlitList { Name = "blur" };
        list.AddTarget("_Screen", 50, 25, true);
        list.Copy(BlitList.Picture, "_Screen");
        list.Copy("_Screen", result, blur);
        list.Copy("_Missing", result);
        list.Run(picture);
        // The first copy reads the picture, 100 wide, and the second reads _Screen, 50 wide,
        // through blur. The third names a target that was never added, so it is left out and
        // logged.
        Assert.Equal(
            [(picture.Width, "_Screen", null), (50, "", blur)],
            platform.Copies.Select(c => (c.From.Width, c.To!.Name, c.Through))
        );
        Assert.Contains("_Missing", Assert.Single(Log));
    }
}
