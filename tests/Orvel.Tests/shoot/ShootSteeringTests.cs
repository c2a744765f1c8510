/*
 * Tests of where projectiles aim and what bounds or ends them, driven through the range that the
 * base class sets up with an archer and a victim. A test writes shoot definitions as XML, fires
 * one through Fire or through Lua, steps the logic frames and then reads the projectile's
 * position, target or flags. Definitions and scripts have to be loaded before the shot, since the
 * shot looks its definition up by number. The shared motions serve as neutral filler: Hover stays
 * where it is, and Jump goes straight to the target.
 */
namespace Orvel.Tests;

/// <summary>Where projectiles aim, what steers and limits them, and what scripts make of them.</summary>
public sealed class ShootSteeringTests : ShootRange
{
    const string Box = """<AttackBox TimeRange="0,99"><Box HitPro="1" Min="-1,-1,-1" Max="1,1,1"/></AttackBox>""";
    const string Jump = """<Motion type="teleport" frame="9"/>""";
    const string Hover = """<Motion type="line"><pt pos="0,0,0" f="99"/></Motion>""";

    sealed class Dragging : PlayerInput
    {
        /// <summary>
        /// Only button 3 reports a drag, so the steering test also depends on its InputButton="3"
        /// being passed through as skindex.
        /// </summary>
        public override Vector2 GetAttackDrag(int skindex) => skindex == 3 ? new(40, 0) : default;
    }

    [Theory]
    [InlineData("""<Target type="ownerlasthit"/>""", 5)]
    [InlineData("""<Target type="scanresult" notargetoffset="0,0,2"/>""", 2)]
    public void A_state_of_a_projectile_aims_by_its_target_type(string target, float z)
    {
        // The last hit must be known before the shot for the ownerlasthit case, which expects the
        // victim's Z of 5. The other case never scans, so it falls back to its notargetoffset and
        // expects Z 2.
        archer.mTargetMgr!.SetLastHitPlayer(victim);
        var shoot = Fire($"<State>{target}{Jump}</State>", owner: archer);
        Assert.Equal(z, shoot.mTarget.GetTargetPos().Z, 0.01f);
    }

    [Fact]
    public void A_script_makes_a_projectile_that_scans_for_its_target()
    {
        // The actions of the trigger run in the order written: Scan has to fill the target manager
        // before the change to state 2, because the teleport there reads the scan result.
        Define(
            $"""
            <Shoot id="1">
              <State id="1"><TimeTrigger frame="1"><ScriptCall function="Scan"/><Action type="state" id="2"/></TimeTrigger></State>
              <State id="2"><Target type="scanresult"/>{Jump}</State>
            </Shoot>
            """
        );
        Lua(
            """
            function Scan(shoot) shoot.mTargetMgr:ScanTarget(shoot:GetPos(), 9, "nearest", nil) end
            local param = ShootCreateParam.new()
            param.mPlayer = Battle.Cur:GetPlayerByID(1)
            param.mPro = ShootConfMgr.Instance():GetPro(1)
            Battle.Cur.mShootMgr:SyncCreateShoot(param, 42)
            """
        );
        // Two steps are enough although Jump lasts 9 frames, since a teleport places the
        // projectile at once and not at its end.
        Step(2);
        Near(victim.GetPos(), Shoots.GetShootByPlayerAndID(1, 42)!.GetPos());
    }

    [Fact]
    public void A_group_that_a_script_applies_replaces_a_characters_projectile()
    {
        // Both shoots fly alike, so only the idx in the start parameters can tell which one was
        // made. Group 7 maps shoot 1 to shoot 2, and the script still asks for 1.
        Define($"""<Shoot id="1"><State>{Hover}</State></Shoot><Shoot id="2"><State>{Hover}</State></Shoot>""");
        FillConfig(("RoleReplace", "head\n7\t\t\t1\t2"));
        Lua(
            """
            local archer = Battle.Cur:GetPlayerByID(1)
            archer.mReplaceMgr:AddReplaceByIdx(7)
            archer:CreateShoot(1, archer:GetPos(), Vector3.new(0, 0, 1), nil, 1)
            """
        );
        Step(1);
        Assert.Equal([2], Shoots.lstShoot.Select(shoot => shoot.mStartParam.mPro!.idx));
    }

    [Fact]
    public void A_point_that_a_script_names_stays_even_if_there_is_a_target()
    {
        Define($"""<Shoot id="1"><State>{Hover}</State></Shoot>""");
        Lua(
            """
            local battle = Battle.Cur
            local archer, victim = battle:GetPlayerByID(1), battle:GetPlayerByID(2)
            local function fire(fps) battle:CreateShoot(archer, 1, archer:GetPos(), Vector3.new(0, 0, 1), fps, 1) end
            fire({target = victim, tx = 1, ty = 2, tz = 3})
            fire({target = victim})
            """
        );
        // Both shots name the victim as target. The first also gives tx, ty and tz, which win; the
        // second has no point and takes the victim's position.
        Assert.Equal(
            [new(1, 2, 3), victim.GetPos()],
            Shoots.lstShoot.Select(static shoot => shoot.mStartParam.vTargetPos)
        );
    }

    [Theory]
    [InlineData("""<Motion type="track" frame="99" speedinit="100" arrivekill="0"/>""")]
    [InlineData("""<Target notargetoffset="0,0,5"/><Motion type="track" frame="99" speedinit="100" arrivekill="0"/>""")]
    [InlineData("""<Target/><Motion type="teleport" frame="99" notargetz="5"/>""")]
    [InlineData(
        """<Motion type="line"><pt f="99"/></Motion><TimeTrigger frame="1"><CreateShoot id="2"/></TimeTrigger>"""
    )]
    public void A_script_has_a_projectile_fly_to_a_point(string state)
    {
        Define(
            $"""<Shoot id="1"><State>{state}</State></Shoot><Shoot id="2"><State><Motion type="teleport" frame="99"/></State></Shoot>"""
        );
        // The tripled braces put the point into a Lua table, giving for example {tx = 0}. Its
        // missing ty and tz count as 0, and the resulting origin must still be taken as a real
        // point and not as the lack of one, which would bring in the fallback offsets of 5.
        foreach (string point in (string[])["tx = 3, ty = 2, tz = 1", "tx = 0"]) // the other one is the scene's origin
            Lua($"Battle.Cur:CreateShoot(nil, 1, Vector3.new(0, 1, 0), Vector3.new(0, 0, 1), {{{point}}}, 1)");
        Step(10);
        // Counting from the end of the list makes one check fit all cases. In the last case each
        // projectile spawns a shoot 2 that inherits its point, so the final two entries are those
        // children and not the ones the script fired.
        Near(new(3, 2, 1), Shoots.lstShoot[^2].GetPos());
        Near(default, Shoots.lstShoot[^1].GetPos());
    }

    [Fact]
    public void The_drag_of_a_button_steers_within_the_sections()
    {
        // The section sits on a new node at the origin, and the extents of 2 therefore bound X and
        // Z at 2 on either side. It takes effect as the focused section, index 0 of the list.
        var section = new Node("section").Add<SceneSectionZoneRect>();
        section.fRegionExtendX = 2;
        section.fRegionExtendZ = 2;
        fight.mGameScene!.mSections = new Node("sections").Add<SceneSections>();
        fight.mGameScene.mSections.lstSections.Add(section);
        fight.nFocusSectionIndex = 0;
        archer.mInput = new Dragging();
        var shoot = Fire(
            """<State><Motion type="line" InBounds="1"><pt pos="0,0,0" f="99"/></Motion><FreeMove InputButton="3" TimeRange="0,99" SpeedMul="5,5"/></State>""",
            owner: archer
        );
        Step(10);
        // The line itself does not move, so the whole unit along X comes from the drag: ten steps
        // at 0.1 each. The height of 1 is the one it was fired at.
        Near(new(1, 1, 0), shoot.GetPos());
        // Fifty more steps at 0.1 would reach X = 6, but InBounds holds the projectile just inside
        // the edge at 2.
        Step(50);
        Assert.InRange(shoot.GetPos().X, 1.9f, 2);
    }

    [Fact]
    public void A_sound_goes_with_its_projectile()
    {
        GameAudioMgr.Instance.LoadConfig(
            new("fight", """{"prefix":"","evlist":[{"id":"hum","proc":{"md":0,"res":"fire","delay":9}}]}"""u8.ToArray())
        );
        var shoot = Fire(
            """<State UpdateAudioPos="1"><Motion type="line"><pt pos="0,0,9" f="9"/></Motion><TimeTrigger frame="0"><Audio event="hum"/></TimeTrigger></State>"""
        );
        // The sound starts at frame 0 and the projectile moves on for several frames, so the
        // positions agree only if the emitter follows it and does not stay at the muzzle.
        Step(3);
        Near(shoot.GetPos(), GameAudioMgr.Instance.Find("hum")!.mProc!.mStartParams.vEmitPos);
    }

    [Fact]
    public void Projectiles_that_are_cleared_hit_nobody_in_the_same_frame()
    {
        // Placing the box on the victim makes a hit due, as otherwise the unchanged health would
        // prove nothing.
        Fire($"<State>{Hover}{Box}</State>", owner: archer).SetPos(victim.GetBeHitPos());
        // The frame is run by hand so that the clearing falls between the projectile's update,
        // which brings its attack box into play, and the collision pass that would deal the
        // damage.
        Shoots.UpdateLogicFrame(Frame);
        Shoots.Clear();
        fight.mAttackCollision!.Update();
        Assert.Equal(1000, victim.GetHP());
    }

    [Fact]
    public void A_motion_without_a_finite_step_ends_its_projectile()
    {
        // The damping of -50 is what drives the computed step out of the finite range. The
        // projectile must then be marked for destruction and keep its start position (0, 1, 0), so
        // that no invalid number gets into its transform.
        var shoot = Fire(
            """<State><Motion type="physicscollision" frame="9" speed="0,0,1" speeddampfly="-50"/></State>"""
        );
        Step();
        Assert.Equal((true, new(0, 1, 0)), (shoot.bWaitDestroy, shoot.GetPos()));
    }

    [Fact]
    public void A_preview_flies_its_curve_and_goes()
    {
        const string template = """
            { "name": "preview", "components": [ { "type": "ShootMotionCurveEditAndPreview",
              "conf": { "bIsCurve": false, "mCurve": { "lstPos": [[0, 0, 0, 0], [0, 0, 4, 10]] } } } ] }
            """;
        Bundle bundle = Bundle.Open(Zip(("preview.node.json", template)), "preview")!;
        var preview = Node.Spawn(bundle.Load<Node>("preview"))!.Get<ShootMotionCurveEditAndPreview>()!;
        preview.EmitTempShoot();
        Frames(6);
        // The curve runs 4 units along its own Z, yet the flight shows on the world's X. Six of
        // its ten frames make about 2.4 on a straight path, and the range leaves room for the
        // exact timing.
        Assert.InRange(preview.mShoot!.GetPos().X, 1, 3.5f);
        Frames(10);
        Assert.Null(preview.mShoot);
    }
}
