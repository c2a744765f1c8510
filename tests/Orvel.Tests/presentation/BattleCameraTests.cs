/*
 * Checks how the battle camera is placed, eased and aimed, on a small scene made by hand. The
 * constructor puts the controller and its CamPlace on one node, the camera and its director on
 * another, and makes the hero the current player of the global game mode. The controller moves the
 * place, and the director carries the camera there. StepCamera runs a whole frame, while tests of
 * the controller alone call its DoLateUpdate.
 */
using Vorn.Tests;

namespace Orvel.Tests;

public class BattleCameraTests : Arena
{
    readonly Battle fight = new();
    readonly PlayerObj hero;
    readonly BattleMainCamCtrl ctrl;
    readonly MainCamDirector director;

    public BattleCameraTests()
    {
        var place = new Node("BattleMainCamPos");
        ctrl = place.Add<BattleMainCamCtrl>();
        place.Add<CamPlace>().trLookAt = new Node("LookAt", place) { LocalPosition = new(0, 0, 32) };
        var main = new Node("MainCamera");
        main.Add<Camera>();
        director = main.Add<MainCamDirector>();
        hero = Hero();
        fight.mBattleUserSelf.mCurPlayer = hero;
        GameContext.mCurGameMode = fight;
    }

    /// <summary>
    /// The controller moves its place before the director's late update, so the camera goes to this
    /// frame's place and not to the last one's.
    /// </summary>
    void StepCamera(float delta = Arena.Frame)
    {
        hero.OnUpdate(delta);
        fight.mModeTiming.SetEngineTimeUpdateDefault(delta);
        engine.Step(delta);
        director.DoUpdate();
        ctrl.DoLateUpdate();
        director.DoLateUpdate();
    }

    [Fact]
    public void The_battle_camera_keeps_its_distance_and_angle_with_the_hero_in_the_middle()
    {
        // 32 m away, at a yaw of -2.69 and a pitch of 23.2 degrees
        Assert.True((ctrl.vRefDeltaPos - new Vector3(1.380f, 12.606f, -29.380f)).Length() < 0.002f);
        ctrl.TeleportToPlayer(hero);
        StepCamera();
        var seen = director.GetMainCamera()!.ToView(hero.GetPos() + new Vector3(0, 0.9f, 0));
        Assert.InRange(seen.X, 0.45f, 0.55f);
        Assert.InRange(seen.Y, 0.4f, 0.6f);
    }

    [Fact]
    public void The_battle_camera_follows_a_walk_and_a_turn_without_a_jump()
    {
        ctrl.TeleportToPlayer(hero);
        StepCamera();
        var (last, lastMove) = (director.Node.Position.X, 0f);
        for (int i = 0; i < 200; i++)
        {
            Steer(hero, i < 100 ? 1 : -1, 0);
            StepCamera();
            float move = director.Node.Position.X - last;
            Assert.InRange(MathF.Abs(move), 0, 1.1f); // the point ahead changes sides when the hero turns
            // The first 21 frames are left out, as the camera is still gaining speed. After them
            // two moves in a row may differ by 0.02 at most.
            if (i is > 20 and < 100)
                Assert.Equal(lastMove, move, 0.02);
            last = director.Node.Position.X;
            lastMove = move;
        }
    }

    [Fact]
    public void The_battle_camera_allocates_nothing()
    {
        ctrl.TeleportToPlayer(hero);
        StepCamera();
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                ctrl.DoLateUpdate();
                director.DoUpdate();
                director.DoLateUpdate();
            })
        );
    }

    [Fact]
    public void The_battle_camera_covers_half_of_the_way_each_50th_of_a_second_at_any_frame_rate()
    {
        // Within a 50th the way grows evenly: 1/60 s is 0.8333 of it, and half of that is 0.41667.
        // In 0.04 s two halvings leave 0.5 and then 0.25, so 0.75 is covered.
        foreach (var (delta, part) in new[] { (1f / 60, 0.41667f), (0.04f, 0.75f) })
        {
            ctrl.TeleportToPlayer(hero);
            fight.mModeTiming.SetEngineTimeUpdateDefault(delta);
            ctrl.Node.Position -= new Vector3(1, 0, 0);
            ctrl.DoLateUpdate();
            Assert.Equal(1 - part, (ctrl.vTargetPosCached + ctrl.vRefDeltaPos - ctrl.Node.Position).X, 1e-3);
        }
    }

    [Fact]
    public void The_battle_camera_looks_at_a_target_and_from_another_side_if_one_is_set()
    {
        ctrl.ChangeRefPos(new(0, 10, -20), new(30, 0, 0));
        var target = new Node("target") { Position = new(7, 1, 2) };
        target.Add<CamTarget>();
        ctrl.TeleportToPlayer(hero);
        // The target at (7, 1, 2) plus the new offset (0, 10, -20); the active target wins over
        // the hero.
        Assert.Equal(new(7, 11, -18), ctrl.Node.Position);
        Assert.Equal(30, ctrl.Node.Euler.X, 1e-3);

        // With no target and no player there is nothing to look at, so the late update must leave
        // the place where it is.
        target.Active = false;
        fight.mBattleUserSelf.mCurPlayer = null;
        Assert.False(ctrl.GetLookAtPos(default, out _));
        ctrl.DoLateUpdate();
        Assert.Equal(new(7, 11, -18), ctrl.Node.Position);
    }
}
