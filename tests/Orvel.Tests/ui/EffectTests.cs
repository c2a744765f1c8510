/*
 * Checks spawned effects, particles, animations, small scenes, screen captures and panels that fit
 * themselves to a camera. Spawner and Download supply small node templates, and components are set
 * up on nodes that are switched off where activation would already use their fields. Replaced
 * objects are gone only after a step, so tests step before they look for them. Captures and blurs
 * are judged by the renders and copies that NullPlatform records, not by pixels.
 */
namespace Orvel.Tests;

/// <summary>Effects, animations and pictures of the screen inside the interface.</summary>
public class EffectTests : TouchStage
{
    /// <summary>
    /// The position of 9 shows that a spawner moves the effect to its own origin, the turn of 90
    /// that it keeps the rotation, and the inner node that the layer reaches the children.
    /// </summary>
    const string Spark =
        """{ "name": "spark", "pos": [9,9,9], "euler": [0,0,90], "components": [ { "type": "EfObj", "fLifeSpan": 0.5 } ], "nodes": [ { "name": "inner" } ] }""";

    /// <summary>
    /// Makes a switched-off spawner for "ui/spark"; the caller switches it on when its fields are
    /// set. "flame" is a second valid effect, while "plain" has no EfObj and so cannot be played.
    /// </summary>
    UIEffectObjSpawn Spawner()
    {
        Download(
            "effect/ui.bytes",
            ("spark.node.json", Spark),
            ("flame.node.json", Spark),
            ("plain.node.json", """{ "name": "plain" }""")
        );
        foreach (string name in (string[])["spark", "flame", "plain"])
            EffectResourceMgr.Instance.AppendResIndex("ui/" + name, "ui", name);
        var node = new Node("Effect", canvas) { Active = false, Layer = 3 };
        var spawner = node.Add<UIEffectObjSpawn>();
        spawner.sEffectPath = "ui/spark";
        return spawner;
    }

    [Fact]
    public void An_effect_is_kept_until_another_one_is_wanted()
    {
        var spawner = Spawner();
        spawner.Node.Active = true;
        var first = spawner.mEfObj!;
        Assert.Equal("ui/spark", first.Node.Name);
        Assert.Equal(Vector3.Zero, first.Node.LocalPosition);
        Assert.Equal(90f, MathF.Round(first.Node.LocalEuler.Z));
        Assert.Equal(3, first.Node.Find("inner")!.Layer);
        Assert.True(spawner.IsPlaying);
        // The path is unchanged, so the running effect is kept and not spawned anew.
        spawner.PlayEffect();
        Assert.Same(first, spawner.mEfObj);
        spawner.sEffectPath = "ui/flame";
        spawner.PlayEffect();
        engine.Step(0.05f);
        Assert.Equal((false, "ui/flame"), (first.IsAlive(), spawner.mEfObj!.Node.Name));
        // A template without EfObj, a path that is not indexed and an empty path all leave the
        // spawner without an effect.
        foreach (string missing in (string[])["ui/plain", "ui/none", ""])
        {
            spawner.sEffectPath = missing;
            spawner.PlayEffect();
            Assert.Equal((null, false), (spawner.mEfObj, spawner.IsPlaying));
        }
    }

    [Fact]
    public void An_ended_effect_goes_off_and_a_running_one_stands_above_its_panel()
    {
        var spawner = Spawner();
        (spawner.bAutoStartEffect, spawner.plRenderQueueRef) = (false, Make<Canvas>("Panel", canvas));
        (spawner.plRenderQueueRef.OwnOrder, spawner.plRenderQueueRef.Order) = (true, 200);
        spawner.Node.Active = true;
        Assert.Null(spawner.mEfObj);
        spawner.PlayEffect();
        engine.Step(0.05f);
        Assert.Equal((true, 201), (spawner.IsPlaying, spawner.Node.Get<DrawGroup>()!.Order));
        // Sets the elapsed time beyond the life span of 0.5 instead of waiting for it; the next
        // step notices the end.
        spawner.mEfObj!.fTimeEllaps = 0.6f;
        engine.Step(0.05f);
        Assert.False(spawner.IsPlaying);
    }

    [Fact]
    public void Particles_come_row_by_row_and_fly_off_together()
    {
        var holder = new Node("Rows", canvas) { Active = false };
        // This row is the pattern for the list, which gets its particles and their attraction from
        // it. The holder stays off until the list has been assigned.
        Make<UIListItem>("Row", holder).Node.Add<Particles>().Node.Add<EfParticleAttract>();
        var gather = holder.Add<UIParticleGatherEffect>();
        gather.lstPs = holder.Add<UIList>();
        holder.Active = true;
        gather.Init(3);
        // With three rows, -1 and 3 lie just outside and are ignored; only the row at index 1
        // starts.
        gather.EmitParticle(-1);
        gather.EmitParticle(3);
        gather.EmitParticle(1);
        Assert.Equal([false, true, false], gather.lstPsCached.Select(system => system.Node.Active));
        gather.OpenAttract();
        Assert.Equal(
            [false, true, false],
            gather.lstPsCached.Select(system => system.Node.Get<EfParticleAttract>()!.Active)
        );
    }

    [Fact]
    public void The_end_of_an_animation_is_reported_once()
    {
        var node = new Node("Anm", canvas);
        var animator = node.Add<Animator>();
        animator.States = new(
            "s",
            new AnimatorState("Idle", null),
            new AnimatorState("Show", new Clip("show", 0.5f)),
            new AnimatorState("Hide", new Clip("hide", 0.2f))
        );
        var notifier = node.Add<UIAnimationFinishNotifier>();
        notifier.goEvent = heard.Node;
        notifier.sEventFinish = "Ended";
        notifier.bHideOnFinish = true;
        Pass(0.1f);
        Assert.Equal(("", true), (heard.Take(), node.Active)); // nothing has played yet
        notifier.Play("Show");
        Pass(0.3f);
        notifier.Play("Show");
        // The playback time is a share of the clip: 0.3 of 0.5 seconds is 0.6. Asking again for
        // the running state has not set it back at this point.
        Assert.Equal(0.6f, notifier.playbackTime, 2);
        // A step of no length must not be taken for the end of the animation.
        engine.Step(0);
        Assert.Equal("", heard.Take());
        Pass(0.5f);
        // After its report the notifier switches itself off, and bHideOnFinish switches off the
        // node too.
        Assert.Equal(("Ended", false, false), (heard.Take(), notifier.Active, node.Active));

        node.Active = true;
        // Play has to wake the notifier, which switched itself off at the last end. Finish then
        // ends the run without waiting for the clip's 0.2 seconds.
        notifier.Play("Hide");
        Assert.True(notifier.isPlaying);
        notifier.Finish();
        Assert.False(notifier.isPlaying);
        notifier.Reset();
        Assert.Equal(0, notifier.playbackTime);
    }

    [Fact]
    public void A_models_animation_is_moved_between_two_times()
    {
        var player = new Node("Model") { Active = false }.Add<ClipPlayer>();
        player.Default = new Clip("turn", 4);
        var scrub = player.Node.Add<UIModelAnimationFrameCtrl>();
        scrub.anm = player;
        scrub.fSpeed = 2;
        player.Node.Active = true;
        scrub.Play(1, 1.5f);
        engine.Step(0.1f);
        // The clip's own speed is 0, so only the control moves it: 1 + 2 * 0.1 = 1.2. Later the
        // time stops at exactly 1.5.
        Assert.Equal((0f, 1.2f), (player.At(0).Speed, player.At(0).Time));
        Pass(1);
        Assert.Equal(1.5f, player.At(0).Time);

        // The order of the two times sets the direction and the sign of the speed has no say: both
        // runs go from 3 down to 2.8 in the first step and stop at 1.
        foreach (float speed in (float[])[2, -2])
        {
            scrub.fSpeed = speed;
            scrub.Play(3, 1);
            engine.Step(0.1f);
            Assert.Equal(2.8f, player.At(0).Time, 4);
            Pass(2);
            Assert.Equal(1, player.At(0).Time);
        }
    }

    [Fact]
    public void A_small_scene_makes_way_for_the_next_whatever_it_consists_of()
    {
        Download(
            "ui/miniscene.bytes",
            ("Bare.node.json", """{ "name": "Bare" }"""),
            ("Full.node.json", """{ "name": "Full", "components": [ { "type": "UI3DMiniScene" } ] }""")
        );
        var place = new Node("Place", canvas).Add<UI3DMiniSceneRoot>();
        foreach (string scene in (string[])["Bare", "Full", "Bare"])
        {
            // A scene without UI3DMiniScene gives null but is still put in place, so null does not
            // mean that nothing was loaded. It must also be cleared when the next one comes.
            Assert.Equal(scene == "Full", place.CreateMiniScene(scene) != null);
            // The scene before is removed by the end of this step; only then is the count of
            // children one.
            engine.Step(0.05f);
            Assert.Equal((1, scene), (place.Node.ChildCount, place.Node.Child(0).Name));
        }
        place.ClearMiniScene();
        engine.Step(0.05f);
        Assert.Equal(0, place.Node.ChildCount);
    }

    [Fact]
    public void A_capture_takes_a_new_picture_each_time_it_is_switched_on()
    {
        var window = (NullPlatform)engine.Platform;
        // A second camera with a greater depth, which must not be the one that is captured.
        var above = new Node("Above").Add<Camera>();
        above.Depth = 5;
        var image = Make<RawImage>("Picture", canvas);
        var capture = image.Node.Add<UITextureCapture>();
        Assert.Equal("Camera", Assert.Single(window.Renders).Camera.Node.Name);
        Assert.Equal(7, window.Copies.Count);
        // The picture is a shared one that the static method hands out, and the image shows that
        // same texture.
        Assert.Same(UITextureCapture.GetBlurredTexture(), image.Texture);
        capture.Active = false;
        Assert.Null(image.Texture);
        capture.Active = true;
        Assert.Equal(2, window.Renders.Count);
        // The camera draws into a texture only during the capture; a target left behind would keep
        // it off the screen.
        Assert.Null(window.Renders[0].Camera.Target);
    }

    [Fact]
    public void A_capture_leaves_its_popup_as_it_was()
    {
        var popup = Stretch("Popup", canvas);
        popup.Add<Canvas>().OwnOrder = true;
        for (int time = 0; time < 2; time++)
        {
            Make<RawImage>("Picture", popup).Node.Add<UITextureCapture>();
            // Read in the same frame, so a group that the capture may have needed must be gone at
            // once and not only after a step.
            Assert.Null(popup.Get<CanvasGroup>());
            popup.Add<CanvasGroup>().Alpha = 0.5f;
            Make<RawImage>("Picture", popup).Node.Add<UITextureCapture>();
            Assert.Equal(0.5f, popup.Get<CanvasGroup>()!.Alpha);
            // Removes the group at once, so that the second round again starts from a popup
            // without one.
            Engine.DestroyNow(popup.Get<CanvasGroup>());
        }
    }

    [Fact]
    public void Blurred_windows_that_open_in_one_frame_all_get_their_picture()
    {
        UIBlurImage Window() => Stretch("Blur", Stretch("Window", canvas)).Add<RawImage>().Node.Add<UIBlurImage>();
        UIBlurImage[] windows = [Window(), Window()];
        for (int time = 0; time < 2; time++)
        {
            engine.Step(0.05f);
            // A copy of the list is kept, because the next step takes the entries off the camera.
            var copies = UIBlurImage.UICamera!.AfterTransparent.ToArray();
            engine.Step(0.05f);
            Assert.Empty(UIBlurImage.UICamera.AfterTransparent);
            var platform = (NullPlatform)engine.Platform;
            // Forgets earlier copies, so that only those made by the command lists run below are
            // counted.
            platform.Copies.Clear();
            foreach (var list in copies)
                list.Run(Texture.White);
            // Each window needs a copy into its own texture, also in the second round, after the
            // windows were switched off and on together.
            Assert.All(windows, window => Assert.Contains(platform.Copies, copy => copy.To == window.render));
            foreach (var window in windows)
                window.Node.Active = false;
            foreach (var window in windows)
                window.Node.Active = true;
        }
    }

    [Fact]
    public void A_blurred_screen_is_taken_while_the_window_hides_its_content()
    {
        var form = Stretch("Form", canvas);
        // "Off" was hidden before the blur came, so it must still be hidden when the content
        // returns.
        Node text = new("Text", form),
            off = new("Off", form) { Active = false };
        var node = Stretch("Blur", form);
        var raw = node.Add<RawImage>();
        var blur = node.Add<UIBlurImage>();
        // This is the camera's live list, so its count changes with the steps below: nothing at
        // first, one copy after the first step, none after the second.
        var copies = UIBlurImage.UICamera!.AfterTransparent;
        Assert.Equal((false, false, 0), (text.Active, raw.Active, copies.Count));
        engine.Step(0.05f);
        Assert.Equal((false, false, 1), (text.Active, raw.Active, copies.Count));
        engine.Step(0.05f);
        Assert.Equal((true, true, 0), (text.Active, raw.Active, copies.Count));
        Assert.False(off.Active);
        Assert.Same(blur.render, raw.Texture);

        node.Active = false;
        node.Active = true;
        engine.Step(0.05f);
        // Switched off while its copy is still waiting, the blur has to withdraw it from the
        // camera.
        node.Active = false;
        Assert.Empty(copies);
    }

    [Fact]
    public void A_panel_fills_the_view_of_its_camera()
    {
        // The corners lie at depth 90, which is 100 in front of the camera. At 90 degrees half the
        // height is 100 * tan 45 = 100 and half the width, at aspect 2, is 200. Around x = 50 that
        // gives -150 to 250.
        var eye = new Node("Eye") { LocalPosition = new(50, 0, -10) }.Add<Camera>();
        eye.Fov = 90;
        eye.Aspect = 2;
        // The scales of 3 and 4 multiply to 12; the mesh has to undo them for its corners to fit
        // the view.
        var panel = new Node("Panel", new("Large") { LocalScale = new(4) }) { LocalScale = new(3) }.Add<UI3DPanel>();
        (panel.tarCamera, panel.filter, panel.render) = (
            eye,
            panel.Node.Add<MeshRenderer>(),
            panel.Node.Get<MeshRenderer>()
        );
        // Without a material no mesh is built.
        panel.Build();
        Assert.Null(panel.filter!.Mesh);
        panel.render!.Shared = new Material((Shader?)null);
        panel.Build();
        Vector3 Corner(int i) => Vector3.Transform(panel.filter.Mesh!.Vertices[i], panel.Node.ToWorld);
        Assert.True(
            Vector3.Distance(new(-150, 100, 90), Corner(0)) < 0.01f
                && Vector3.Distance(new(250, -100, 90), Corner(3)) < 0.01f
        );
        Assert.Equal([Color.White, Color.White, Color.White, Color.White], panel.filter.Mesh!.Colors);
        // The height now follows from the width: 200 / 1.778, about 112.5 instead of 100.
        panel.Aspect = true;
        Assert.Equal(200 / 1.778f, Corner(0).Y, 2);
        eye.Ortho = true;
        // The copy is made while the panel has a mesh. When the panel is rebuilt for its new
        // offset, the mesh of the copy must stay alive.
        var copy = Node.Spawn(panel.Node, panel.Node.Parent)!.Get<MeshRenderer>()!;
        panel.Zoffset = 20;
        engine.Step(0.05f);
        Assert.Equal((10, true), (panel.Node.Position.Z, copy.Mesh.IsAlive()));
        // Both panels have to notice the new width. Their offsets differ, but under an
        // orthographic camera distance does not change the size of the view, so their corners
        // agree.
        eye.Aspect = 3;
        ((NullPlatform)engine.Platform).Width = 3240;
        engine.Step(0.05f);
        Assert.Equal(panel.filter.Mesh!.Vertices, copy.Mesh!.Vertices);
    }

    [Fact]
    public void A_3D_background_covers_wide_screens()
    {
        ((NullPlatform)engine.Platform).Width = 2400;
        engine.Step(0.05f);
        // The height grows along with the width, so the background keeps its shape; the depth
        // stays 1.
        var cover = new Node("Cover").Add<UI3DFullScreen>();
        engine.Step(0.05f);
        // 2400 / 1080, and that divided by the shape 1.78 of the background
        Assert.Equal(
            (2.222f, 1.248f, 1),
            (MathF.Round(cover.Node.LocalScale.X, 3), MathF.Round(cover.Node.LocalScale.Y, 3), cover.Node.LocalScale.Z)
        );
    }
}
