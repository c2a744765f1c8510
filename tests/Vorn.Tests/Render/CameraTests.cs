namespace Vorn.Tests;

public class CameraTests : World
{
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.01f, $"{expected} expected, not {actual}");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Screen_points_start_at_the_lower_left_in_parts_of_the_height(bool ortho)
    {
        ((NullPlatform)Engine.Platform).Width = 720;
        ((NullPlatform)Engine.Platform).Height = 360;
        var camera = new Node("camera") { Position = new(1, 2, 3), Euler = new(0, 90, 0) }.Add<Camera>();
        camera.Ortho = ortho;
        camera.OrthoSize = 10 * MathF.Tan(30 * Num.DegToRad); // both see the same at a distance of 10
        Assert.Equal((2160, 1080), (Draw.Width, Draw.Height));

        // The camera looks along +x; this is the upper right corner of what it sees at a distance of 10.
        var corner = new Vector3(11, 2 + camera.OrthoSize, 3 - 2 * camera.OrthoSize);
        Near(new(2160, 1080, 10), camera.ToScreen(corner));
        Near(new(0.5f, 0.5f, 10), camera.ToView(new(11, 2, 3)));

        var ray = camera.Ray(new(2160, 1080));
        float way = (corner - ray.From).Length();
        Near(corner, ray.At(way));

        // The matrices say the same as the functions.
        var clip = Vector4.Transform(new Vector4(corner, 1), camera.View * camera.Projection);
        Near(new(1, 1, 0), new(clip.X / clip.W, clip.Y / clip.W, 0));
        Assert.InRange(clip.Z / clip.W, 0, 1);
    }

    [Fact]
    public void Main_is_the_marked_live_camera_and_layers_come_by_name()
    {
        new Node("other").Add<Camera>();
        Assert.Null(Camera.Main);
        var main = new Node("main") { Active = false }.Add<Camera>();
        main.IsMain = true;
        main.MaskLayers = ["Ground"];
        Assert.Null(Camera.Main);
        main.Node.Active = true;
        Assert.Equal((main, Layers.Mask("Ground")), (Camera.Main, main.Mask));
    }

    [Fact]
    public void A_new_window_size_is_told_once()
    {
        int told = 0;
        Engine.Step(0.02f);
        Draw.Resized += () => told++;
        Engine.Step(0.02f);
        ((NullPlatform)Engine.Platform).Width = 1000;
        Engine.Step(0.02f);
        Engine.Step(0.02f);
        Assert.Equal(1, told);
    }

    [Fact]
    public void A_copy_list_runs_through_its_temporary_targets()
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
        Assert.Equal(
            [(picture.Width, "_Screen", null), (50, "", blur)],
            platform.Copies.Select(c => (c.From.Width, c.To!.Name, c.Through))
        );
        Assert.Contains("_Missing", Assert.Single(Log));
    }
}
