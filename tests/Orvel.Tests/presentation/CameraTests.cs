/*
 * Covers the camera parts one by one: which place is current, how the director blends between
 * places, shakes, slow motion, followers and the field of view. Place and Director build the
 * nodes, and Frame steps the engine before the director's update and late update. Places and
 * shakes go through the shared instances of CamPlaceMgr and CamShakeMgr, so the director finds
 * them without being handed them.
 */
using Vorn.Tests;

namespace Orvel.Tests;

public class CameraTests : CleanState
{
    static CamPlace Place(
        Vector3 at,
        int priority,
        float blendIn = 0,
        float blendOut = 0,
        float fov = CamPlace.DEFAULT_FOV
    )
    {
        var node = new Node("place") { Position = at };
        var place = node.Add<CamPlace>();
        place.nPriority = priority;
        place.fBlendTimeIn = blendIn;
        place.fBlendTimeOut = blendOut;
        place.fov = fov;
        place.trLookAt = new Node("look", node) { LocalPosition = new(0, 0, 10) };
        // Registered anew once the priority is set, so that the manager ranks the place by its
        // final values.
        CamPlaceMgr.Instance.UnRegPlace(place);
        CamPlaceMgr.Instance.RegPlace(place);
        return place;
    }

    static MainCamDirector Director()
    {
        var node = new Node("MainCamera");
        node.Add<Camera>();
        return node.Add<MainCamDirector>();
    }

    void Frame(MainCamDirector director, float delta)
    {
        engine.Step(delta);
        director.DoUpdate();
        director.DoLateUpdate();
    }

    [Fact]
    public void The_camera_place_of_the_highest_priority_is_current_and_ties_go_to_the_first()
    {
        var (a, b) = (Place(default, 5), Place(default, 5));
        Assert.Same(a, CamPlaceMgr.Instance.mCurPlace);
        a.Active = false;
        Assert.Same(b, CamPlaceMgr.Instance.mCurPlace);
        // A place that comes back queues behind its equals, so b stays current until it is
        // switched off itself.
        a.Active = true;
        Assert.Same(b, CamPlaceMgr.Instance.mCurPlace);
        b.Node.Active = false;
        Assert.Same(a, CamPlaceMgr.Instance.mCurPlace);
        Engine.DestroyNow(a.Node);
        // b is still inactive, so nothing is left to choose.
        Assert.Null(CamPlaceMgr.Instance.mCurPlace);
    }

    [Fact]
    public void The_director_blends_to_a_closer_view_and_back()
    {
        var director = Director();
        Assert.Null(director.GetMainCamera());
        var far = Place(default, 0, blendIn: 0.3f, fov: 10);
        Frame(director, 0.1f);
        // The first place is taken at once: after 0.1 s of a 0.3 s blend the view is already 10,
        // as there is nothing to blend from.
        Assert.Equal(10, director.GetMainCamera()!.Fov);

        var near = Place(new(8, 0, 0), 10, blendIn: 1, blendOut: 2, fov: 50);
        for (int i = 1; i <= 5; i++)
        {
            Frame(director, 0.25f);
            // The blend is linear: X goes 2, 4, 6, 8 and the view 20, 30, 40, 50. The fifth frame
            // checks that it stops at the end.
            float t = MathF.Min(i * 0.25f, 1);
            Assert.Equal(8 * t, director.Node.Position.X, 1e-4);
            Assert.Equal(8 * t, director.vLookTarget.X, 1e-4);
            Assert.Equal(10 + 40 * t, director.GetMainCamera()!.Fov, 1e-3);
        }
        near.Node.Active = false;
        // The way back takes the blendOut of the place that is left, 2 s: 0.5 / 2 is a quarter,
        // and 8 − 2 = 6. The blendIn of 0.3 s would be over by now. The forced update must not
        // advance the blend.
        Frame(director, 0.5f);
        director.ForceUpdateCamPosition();
        Assert.Equal(6, director.Node.Position.X, 1e-4); // a quarter of the way back
        // Teleport drops the rest of the blend.
        director.Teleport(far);
        Frame(director, 0.1f);
        Assert.Equal(0, director.Node.Position.X);
    }

    [Fact]
    public void A_shake_never_moves_the_camera_backward()
    {
        var shakes = CamShakeMgr.Instance;
        var director = Director();
        Place(default, 0);
        shakes.AddCamShake(new(0, 0, -2), 1, default);
        // Guards against a pass in which the shake does nothing at all.
        bool moved = false;
        for (int i = 0; i < 20; i++)
        {
            Frame(director, 0);
            Assert.InRange(director.Node.Position.Z, 0, 2);
            moved |= director.Node.Position.Z > 0.1f;
        }
        Assert.True(moved);
    }

    [Fact]
    public void Only_a_stronger_shake_replaces_the_one_that_runs()
    {
        var shakes = CamShakeMgr.Instance;
        shakes.AddCamShake(new(0, 0, -2), 1, default);
        shakes.fShakeCurTime = 0.5f;
        // A new shake is compared with what is left of the old one, 2 × (1 − 0.5) = 1. So 0.9 is
        // refused, while 1.1 wins although it is below the first 2, and starts from time 0.
        shakes.AddCamShake(new(0.9f, 0, 0), 1, default);
        Assert.Equal(1, shakes._GetCurMagnitute(), 1e-5); // half of 2
        shakes.AddCamShake(new(1.1f, 0, 0), 3, default);
        Assert.Equal((1.1f, 3f, 0f), (shakes.fShakeMagnitute, shakes.fShakeDuration, shakes.fShakeCurTime));
    }

    [Fact]
    public void A_shake_that_is_over_moves_nothing()
    {
        var shakes = CamShakeMgr.Instance;
        shakes.AddCamShake(new(1.1f, 0, 0), 3, default);
        // Past its 3 s a plain linear fade would fall below zero, 1.1 × (1 − 3.1 / 3) ≈ −0.04. The
        // offset has to be zero whichever shake is kept.
        shakes.fShakeCurTime = 3.1f;
        shakes.AddCamShake(default, 1, default);
        Assert.Equal(default, shakes.GetShakeDelta());
    }

    [Fact]
    public void Slow_motion_runs_through_its_steps_and_ends_at_the_ordinary_pace()
    {
        var mode = new GameMode(null);
        var slow = new CamSlowMotionMgr { mMode = mode };
        // Gives the time scale after each update, rounded so that the steps can be compared
        // exactly.
        float[] Run(int frames, float delta) =>
            [
                .. Enumerable
                    .Range(0, frames)
                    .Select(_ =>
                    {
                        slow.Update(delta);
                        return MathF.Round(mode.mModeTiming.fOverallTimeScale, 4);
                    }),
            ];

        slow.SetSlowMotionSimple(0.5f, 0.1f, false);
        // The fourth update reaches 0.5 s exactly, which already counts as the end.
        Assert.Equal([0.1f, 0.1f, 0.1f, 1], Run(4, 0.125f));
        Assert.False(slow.IsActive());
        slow.SetSlowMotionSimple(1.25f, 0.2f, true);
        // With true the scale climbs in five steps of 1.25 / 5 = 0.25 s, each adding (1 − 0.2) / 5
        // = 0.16. Updates of 0.24 s land once in each step, and the sixth, at 1.44 s, is past the
        // end.
        Assert.Equal([0.2f, 0.36f, 0.52f, 0.68f, 0.84f, 1], Run(6, 0.24f));
        slow.SetSlowMotionSimple(9, 0.5f, false);
        slow.Update(1);
        slow.Reset();
        Assert.Equal(1, mode.mModeTiming.fOverallTimeScale);
    }

    [Fact]
    public void Objects_follow_a_camera_place_or_another_object()
    {
        var place = Place(new(1, 2, 3), 0, fov: 21);
        var follower = new Node("follower");
        var camera = follower.Add<Camera>();
        follower.Add<FollowCamPlace>().cp = place;
        new Node("fly").Add<FollowFly>().DoStart(place.Node);
        engine.Step(0.1f);
        Assert.Equal((place.Node.Position, 21f), (follower.Position, camera.Fov));
        Assert.Equal(place.Node.Position, Scenes.Find("fly")!.Position);
    }

    [Fact]
    public void An_object_shakes_for_a_time_and_ends_where_it_began()
    {
        var jitter = new Node("jitter") { LocalPosition = new(5, 5, 5) }.Add<Shake>();
        engine.Step(0.1f);
        // With no shake started the component switches itself off; StartShake has to wake it.
        Assert.False(jitter.Active);

        jitter.StartShake(new(10, 0), 1);
        engine.Step(0.5f);
        // The range is 5 to either side of the start, so a strength of 10 is the whole width. Y
        // has a strength of 0 and must not move.
        Assert.InRange(jitter.Node.LocalPosition.X, 0, 10);
        Assert.Equal(5, jitter.Node.LocalPosition.Y);
        engine.Step(0.5f);
        Assert.Equal(new(5, 5, 5), jitter.Node.LocalPosition);
    }

    [Fact]
    public void The_field_of_view_goes_from_30_to_42_degrees_as_the_screen_narrows_from_16_9_to_4_3()
    {
        // Ratios outside 16:9 and 4:3 are held at the ends. For 1.5 the share is (1.7778 − 1.5) /
        // 0.4444 = 0.625, and 30 + 0.625 × 12 = 37.5.
        foreach (var (aspect, fov) in new[] { (2f, 30f), (1.25f, 42f), (1.5f, 37.5f) })
        {
            var node = new Node("fit");
            var fit = node.Add<Camera>();
            // Set before the component is added, as no engine step follows in which it could
            // adjust the view later.
            fit.Aspect = aspect;
            node.Add<CamAspectRatioAdjust>();
            Assert.Equal(fov, fit.Fov, 1e-3);
        }
    }
}
