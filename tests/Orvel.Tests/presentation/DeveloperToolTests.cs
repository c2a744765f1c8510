/*
 * Runs the tools for developers in a live engine: the effect viewer, the capture of pictures from
 * a camera, the shot of the screen and the collision probes. A test builds nodes and components,
 * moves time on with engine.Step and then reads nodes, files or log entries; the arithmetic of
 * transparency is called directly, without a step. Both viewer tests put model and effects into
 * the scene before they add the viewer, which is handed no references to them.
 */
namespace Orvel.Tests;

public class DeveloperToolTests : CleanState
{
    [Fact]
    public void The_viewer_shows_effects_at_their_moment_and_place()
    {
        var model = new Node("model") { Position = new(3, 0, 0) };
        model.Add<PlayerModelInfo>();
        model.Add<ClipPlayer>();
        new Node("motion", model);
        var effect = new Node("slash").Add<EfObj>();
        // Hints count frames of 0.02 s, as the next test shows, so 25 frames are 0.5 s and the
        // effect appears on the fifth step of 0.1 s. Its life span of 0.35 s lets it show at ages
        // 0, 0.1, 0.2 and 0.3 s and hides it at 0.4 s, on the ninth step.
        effect.fDelayFrameHint = 25;
        effect.fLifeSpan = 0.35f;
        // No tag point has this name, so the effect is expected at the position of the model
        // instead.
        effect.sBindHint = "nowhere";
        var sparks = new Node("sparks", effect.Node).Add<Particles>();
        engine.Step(0.01f);

        var viewer = new Node("viewer").Add<EffectViewerPlayModeComp>();
        bool[] Seen(int frames) =>
            [
                .. Enumerable
                    .Range(0, frames)
                    .Select(_ =>
                    {
                        engine.Step(0.1f);
                        return effect.Node.Active;
                    }),
            ];
        Assert.Equal([false, false, false, false, true, true, true], Seen(7));
        Assert.Equal((new(3, 0, 0), 0.2f), (effect.Node.Position, MathF.Round(sparks.Time, 3)));
        Assert.Equal([true, false], Seen(2));
        viewer.Replay();
        Assert.Equal([false, false, false, false, true], Seen(5));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_viewer_poses_clips_whether_or_not_they_start_by_themselves(bool autoPlay)
    {
        var model = new Node("model").Add<PlayerModelInfo>().Node;
        var hand = new Node("hand", model);
        hand.Add<ModelTagPoint>().sName = "Hand";
        var effect = new Node("slash").Add<EfObj>();
        effect.fLifeSpan = 9;
        effect.fDelayFrameHint = 10;
        effect.sBindHint = "Hand";
        var blade = new Node("blade", effect.Node);
        foreach (var part in (Node[])[hand, blade])
        {
            var clip = new Clip("rise", 1);
            // The clip rises 10 units in 1 s, so height tells time. The hand at 2 is posed for 0.2
            // s, the delay of 10 frames; the blade at 3 has run 0.3 s, which is five steps of 0.1
            // s less that delay.
            clip.Add("", TrackKind.Position, [0, 1], [default, new(0, 10, 0, 0)]);
            var player = part.Add<ClipPlayer>();
            player.AutoPlay = autoPlay;
            player.Default = clip;
        }

        var viewer = new Node("viewer").Add<EffectViewerPlayModeComp>();
        Assert.Equal(2, viewer.lstDispObj[0].vStartPos.Y, 3);
        // The second round must end at the same height, so Replay has to reset the clock and the
        // pose.
        for (int i = 1; i <= 2; i++)
        {
            viewer.Replay();
            for (int frame = 0; frame < 5; frame++)
                engine.Step(0.1f);
            Assert.Equal(3, blade.LocalPosition.Y, 3);
        }
    }

    [Fact]
    public void The_transparency_of_a_capture_follows_from_a_black_and_a_white_background()
    {
        // Three RGBA pixels. Red alike on both backgrounds is opaque; black on black and white on
        // white is fully clear. For 64 against 191 the difference of 127 leaves an alpha of 255 -
        // 127 = 128, and dividing the colour by it gives 64 * 255 / 128 = 127.5, rounded to 128.
        byte[] black = [255, 0, 0, 255, 0, 0, 0, 255, 64, 64, 64, 255],
            white = [255, 0, 0, 255, 255, 255, 255, 255, 191, 191, 191, 255],
            output = new byte[12];
        ScreenCapture._CalcTransparentOutput(black, white, output);
        Assert.Equal([255, 0, 0, 255, 0, 0, 0, 0, 128, 128, 128, 128], output);
    }

    /// <summary>Captures from frame 3 on, and returns the camera that was used.</summary>
    Camera Capture(string path)
    {
        var camera = new Node("eye").Add<Camera>();
        var capture = camera.Node.Add<ScreenCapture>();
        // The last frame is included: start 3 and count 2 give frames 3, 4 and 5. The ten steps
        // below run past it, so the capture can end.
        capture.nCaptureStart = 3;
        capture.nCaptureCount = 2;
        capture.fCaptureDelay = 0.01f;
        capture.sOutputPath = path;
        capture.StartCapture();
        for (int i = 0; i < 10; i++)
            engine.Step(0.1f);
        return camera;
    }

    [Fact]
    public void A_capture_saves_a_picture_for_each_frame_from_start_to_start_plus_count()
    {
        Camera camera = Capture("../TGA/kick_");
        // A directory listing has no guaranteed order, so the names are sorted before they are
        // compared.
        Assert.Equal(
            ["kick_003.png", "kick_004.png", "kick_005.png"],
            Directory.GetFiles(Path.Combine(Files.Content, "../TGA")).Select(Path.GetFileName).Order()
        );
        Assert.Null(camera.Target);
    }

    [Fact]
    public void A_capture_writes_nothing_outside_its_folder()
    {
        Capture("../elsewhere/");
        Assert.False(Directory.Exists(Path.Combine(Files.Content, "../elsewhere")));
    }

    [Fact]
    public void A_shot_of_the_screen_is_deleted_when_its_object_is_switched_off()
    {
        var shot = new Node("shot").Add<CaptureShot>();
        for (int i = 0; i < 50; i++)
            engine.Step(0.02f);
        string file = Path.Combine(Files.Data, "Screenshot.png");
        Assert.True(File.Exists(file));
        shot.Active = false;
        Assert.False(File.Exists(file));
    }

    static TestCollisionBox Box(string name, float x)
    {
        var node = new Node(name) { Position = new(x, 0, 0) };
        node.Add<BoxSolid>();
        return node.Add<TestCollisionBox>();
    }

    [Fact]
    public void Test_boxes_log_when_they_meet()
    {
        Box("cube1", 0);
        var moving = Box("cube2", 5);
        new Node("test").Add<TestCollision>();
        engine.Step(0.02f);
        Assert.DoesNotContain("asdfasfd", log.Infos);
        moving.Node.Position = new(0.5f, 0, 0);
        engine.Step(0.02f);
        engine.Step(0.02f);
        Assert.Contains("asdfasfd", log.Infos);
    }

    [Fact]
    public void A_test_foot_feels_the_ground_up_to_the_margin_of_characters()
    {
        Box("cube1", 0);
        var foot = new Node("foot").Add<TestSphereCast>();
        // -1 sets all bits of the layer mask, so the box counts as ground whatever its layer.
        foot.GroundLayers = -1;
        foreach (var (height, hit) in new[] { (0.04f, true), (0.06f, false) })
        {
            foot.Node.Position = new(0, 0.5f + height, 0); // above the top of the box
            engine.Step(0.02f);
            Assert.Equal(hit, foot.bCastHit);
        }
    }
}
