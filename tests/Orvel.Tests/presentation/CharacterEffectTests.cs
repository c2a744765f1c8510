/*
 * Drives the effect manager of one hero through starting, finding, stopping and reusing effects.
 * The constructor registers the templates: "slash" belongs to an act, "glow" is a plain effect,
 * "look" changes the model's material and "bare" has no effect component. Effects that have ended
 * stay in lstEffObj, inactive, and a later start of the same name takes them up again, so many
 * tests run a second pass to catch state left over from the first. Frames moves time on, giving
 * the manager its own, possibly slowed, share.
 */
namespace Orvel.Tests;

/// <summary>Effects on a character: found again by name, cut short with acts, slowed with the fight.</summary>
public class CharacterEffectTests : EffectStage
{
    readonly PlayerObj hero;
    readonly PlayerEffectMgr effects;

    public CharacterEffectTests()
    {
        Templates(
            (
                "slash",
                Effect(
                    "EfAct",
                    """, "fLifeSpan": 1 """,
                    """{ "name": "sparks", "components": [ { "type": "Particles", "Loop": true } ] }"""
                )
            ),
            ("glow", Effect("EfObj", """, "fLifeSpan": 0.5, "sEffTag": "1203" """)),
            ("look", Effect("EfPlayerModelMtrlEff", """, "mType": "color" """)),
            ("bare", """{ "name": "bare" }""")
        );
        hero = Hero();
        effects = hero.mActEffectMgr!;
    }

    /// <summary>Steps this many frames, in which the fight runs at that speed.</summary>
    void Frames(int count, float speed = 1)
    {
        // Only the manager's time is scaled, while the engine gets the full frame. An effect that
        // took its time from the engine would therefore run too fast and be noticed.
        for (int i = 0; i < count; i++)
        {
            effects.OnUpdate(Frame * speed);
            engine.Step(Frame);
        }
    }

    [Fact]
    public void An_effect_that_is_used_again_has_nothing_of_its_last_start()
    {
        // Everything that a start or a caller can change is changed here, and the second start has
        // to bring back the template's values.
        var glow = effects.StartEffect("glow", new("dur=30"))!;
        glow.sEffTag = "320";
        glow.mUpdateMode = eTimeUpdateMode.component;
        glow.SetScale(3);
        glow.Node.Add<EfPersistBind>().trBind = new Node("elsewhere") { Position = new(9, 9, 9) };
        effects.StopEffectByName("glow");
        Assert.Same(glow, effects.StartEffectWithPos("glow", Vector3.UnitX));
        // A binding left from the first use would pull the effect to (9, 9, 9) in this frame.
        Frames(1);
        Assert.Equal((0.5f, "1203", eTimeUpdateMode.manual), (glow.fLifeSpan, glow.sEffTag, glow.mUpdateMode));
        Assert.Equal((Vector3.UnitX, Vector3.One), (glow.Node.Position, glow.Node.LocalScale));

        var slash = effects.StartActEffect(new() { sEffectPrefab = "slash", fTimeScale = 2 })!;
        slash.ePositionMode = eUpdatePositionMode.fixpos;
        effects.StopEffectByName("slash");
        Assert.Same(slash, effects.StartActEffectWParams("slash", null));
        // Started without parameters, the reused effect also loses its time scale of 2, its fixed
        // position and its tag point.
        Assert.Equal(
            (1f, eUpdatePositionMode.keep_follow, null),
            (slash.fTimeScaleSelf, slash.ePositionMode, slash.tagBind)
        );
    }

    [Fact]
    public void An_effect_with_a_fixed_position_stays_behind_when_its_character_moves()
    {
        Templates(("ring", Effect("EfAct", """, "fLifeSpan": 1, "ePositionMode": "fixpos" """)));
        // The second pass reuses the ring one unit further on, so a position kept from the first
        // pass would show.
        for (int i = 0; i < 2; i++)
        {
            var ring = effects.StartEffect("ring", null)!;
            Frames(2);
            var began = hero.GetPos();
            hero.SetPos(began + Vector3.UnitX);
            Frames(2);
            Assert.Equal(Rounded(began), Rounded(ring.Node.Position));
            ring.Node.Active = false;
        }
    }

    [Theory]
    [InlineData("slash")]
    [InlineData("glow")]
    public void An_effect_that_a_script_starts_in_front_of_a_character_turns_with_his_face(string effect)
    {
        // A yaw of 90 degrees turns the offset (0, 0, 2) into (2, 0, 0). It has to work for an
        // effect of an act and for a plain one.
        effects.Node.Euler = new(0, 90, 0);
        hero.StartActEffectWParams(effect, "Offset=0,0,2");
        Frames(2);
        Assert.Equal(new(2, 0, 0), Rounded(effects.lstEffObj[0].Node.Position - effects.Node.Position));
    }

    /// <summary>
    /// Turning leaves tiny remainders in the floats; three decimals allow an exact comparison.
    /// </summary>
    static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 3), MathF.Round(v.Y, 3), MathF.Round(v.Z, 3));

    [Fact]
    public void A_piece_that_moves_along_a_curve_begins_each_use_at_its_start()
    {
        // The inserted text closes the EfObj component and opens an EfAnim beside it. Its curve
        // runs from (0, 0) to (1, 1), so X equals the seconds that have passed.
        Templates(("rocket", Effect("EfObj", """ }, { "type": "EfAnim", "cvX": [[0, 0], [1, 1]] """)));
        for (int i = 0; i < 2; i++)
        {
            var rocket = effects.StartEffect("rocket", null)!;
            Frames(5);
            // If the second use went on from the first, X would be 10 frames here instead of 5.
            Assert.Equal(5 * Frame, rocket.Node.LocalPosition.X, 4);
            rocket.Node.Active = false;
        }
    }

    [Fact]
    public void Pieces_that_have_detached_themselves_from_a_model_are_removed_with_it()
    {
        WriteBundle(
            "playermodel1052",
            (
                "1052.node.json",
                """
                { "name": "1052", "components": [ { "type": "PlayerModelInfo" } ],
                  "nodes": [ { "name": "halo", "components": [ { "type": "EfBind", "eMode": "lock_rotate" } ] } ] }
                """
            )
        );
        // EfBind moves the halo from the model to the manager's node, where a change of model
        // would not take it along by itself. The second 1052 must leave one halo and not two, and
        // 1051, which has none, must leave zero.
        foreach (var (model, halos) in ((string, int)[])[("1052", 1), ("1052", 1), ("1051", 0)])
        {
            hero.ChangeModel(model);
            // The halo is counted only after a frame, in which it can detach itself.
            Frames(1);
            Assert.Equal(
                halos,
                Enumerable.Range(0, effects.Node.ChildCount).Count(i => effects.Node.Child(i).Name == "halo")
            );
        }
    }

    [Fact]
    public void The_first_effect_that_has_ended_is_reused()
    {
        var first = effects.StartEffect("glow", null)!;
        var second = effects.StartEffect("glow", null)!;
        // The first glow is still running, so a second object is needed.
        Assert.NotSame(first, second);
        Assert.Equal((effects.Node, "glow", true), (first.Node.Parent, first.Node.Name, effects.IsPlaying("glow")));
        Frames(2);
        Assert.True(effects.IsPlaying("glow"));
        Frames(30);
        Assert.False(first.Node.Active || second.Node.Active || effects.IsPlaying("glow"));
        // Both have ended, and they are taken in the order of the list. The time starts at zero
        // again, and "dur" replaces the template's life span for this use.
        Assert.Same(first, effects.StartEffectWithPos("glow", new(1, 2, 3)));
        Assert.Equal((new Vector3(1, 2, 3), 0f), (first.Node.Position, first.fTimeEllaps));
        Assert.Same(second, effects.StartEffect("glow", new("dur=3")));
        Assert.Equal(3, second.fLifeSpan);
    }

    [Fact]
    public void A_missing_template_or_one_that_is_no_effect_starts_nothing()
    {
        // "bare" has a template but no effect component, and "nowhere" has no template. A failed
        // start must not leave an entry in the list either.
        Assert.Null(effects.StartEffect("bare", null));
        Assert.Null(effects.StartEffect("nowhere", null));
        Assert.Empty(effects.lstEffObj);
    }

    [Fact]
    public void Effects_are_destroyed_with_their_manager()
    {
        var glow = effects.StartEffect("glow", null)!;
        effects.Release();
        // Whether the effect is gone is asked only after an engine step, which gives a delayed
        // removal the time to happen.
        engine.Step(Frame);
        Assert.False(glow.IsAlive());
    }

    [Fact]
    public void An_act_effect_is_slowed_once_by_slow_motion_and_by_hit_lags()
    {
        var slash = effects.StartActEffect(new() { sEffectPrefab = "slash", fTimeScale = 0.5f })!;
        Frames(1);
        float before = slash.fTimeEllaps;
        Frames(10, 0.1f);
        // Ten frames at a speed of 0.1 with the effect's own scale of 0.5 make half a frame. If
        // the slow motion counted twice, it would be a twentieth of a frame.
        Assert.Equal(10 * Frame * 0.1f * 0.5f, slash.fTimeEllaps - before, 5);
        // Particles run on the engine's full time, so their speed has to carry both factors: 0.1 ×
        // 0.5.
        Assert.Equal(0.05f, slash.arPS[0].Speed, 5);
        Frames(1, 0);
        Assert.Equal(0, slash.arPS[0].Speed);

        before = slash.fTimeEllaps;
        engine.Step(0);
        effects.OnUpdate(Frame); // in a frame without time nothing moves
        Assert.Equal(before, slash.fTimeEllaps);
        // A hit lag reaches the effect through the act's timing and not through the manager's
        // time. GetTimeScale reports only this 0.2, without the effect's own 0.5.
        hero.mActTiming!.fTimeScaleForEffectTemp = 0.2f;
        engine.Step(Frame);
        effects.OnUpdate(Frame);
        Assert.Equal((Frame * 0.2f * 0.5f, 0.2f), (MathF.Round(slash.fTimeEllaps - before, 5), slash.GetTimeScale()));
    }

    [Fact]
    public void An_act_effect_waits_while_it_is_hidden_with_its_character()
    {
        var slash = effects.StartActEffect(new() { sEffectPrefab = "slash" })!;
        Frames(1);
        // Hides the parent and not the effect itself. The manager is still updated, yet the
        // effect's time must stand still.
        effects.Node.Active = false;
        float before = slash.fTimeEllaps;
        Frames(5);
        Assert.Equal(before, slash.fTimeEllaps);
    }

    /// <summary>
    /// Mode 0 outlasts both interruptions, 1 ends with the first one, and 2 ends only when
    /// OnInterupt is told of a hit.
    /// </summary>
    [Theory]
    [InlineData(0, true, true)]
    [InlineData(1, false, false)]
    [InlineData(2, true, false)]
    public void An_act_effect_says_whether_it_ends_with_its_act(int mode, bool afterAct, bool afterHit)
    {
        var slash = effects.StartActEffectWParams("slash", $"HitStop={mode}")!;
        var glow = effects.StartEffect("glow", null)!;
        effects.OnInterupt(false);
        // The plain glow does not belong to the act, so no interruption ends it; NotifyFocusOut
        // does.
        Assert.Equal((afterAct, true), (slash.Node.Active, glow.Node.Active));
        effects.OnInterupt(true);
        Assert.Equal((afterHit, true), (slash.Node.Active, glow.Node.Active));
        effects.NotifyFocusOut();
        Assert.False(glow.Node.Active);
    }

    [Fact]
    public void A_replaced_effect_has_the_name_of_its_replacement()
    {
        hero.mReplaceMgr.AddEffectReplace("spark", "glow");
        var glow = effects.StartEffect("spark", null)!;
        Assert.Equal("glow", glow.Node.Name);
        // The node carries the name of the replacement, so the name it was asked for finds
        // nothing; callers have to stop "glow".
        effects.StopEffectByName("spark");
        Assert.True(glow.Node.Active);
    }

    [Fact]
    public void An_effect_is_found_and_stopped_by_a_part_of_its_tag()
    {
        var glow = effects.StartEffect("glow", null)!; // its tag is 1203
        // The whole tag has to match here, and "12" is only the beginning of "1203". The two calls
        // below accept a part at any position, such as "20" in the middle.
        effects.StopEffectByWholeTag("12");
        Assert.True(glow.Node.Active);
        Assert.Same(glow, effects.FindEffectByTag("20", false));
        effects.StopEffectByTag("12");
        Assert.False(glow.Node.Active);
    }

    [Fact]
    public void An_effect_that_has_ended_is_found_by_name_only_if_asked_for()
    {
        var glow = effects.StartEffect("glow", null)!;
        // An inactive effect stays in the list for reuse, and the second argument decides whether
        // the search may return it.
        glow.Node.Active = false;
        Assert.Null(effects.FindEffectByName("glow", false));
        Assert.Same(glow, effects.FindEffectByName("glow", true));
    }

    [Fact]
    public void BattleDebug_can_keep_effects_from_starting()
    {
        BattleDebug.bHideActEff = true;
        Assert.Null(effects.StartEffect("glow", null));
        // The flag is static and would keep effects from starting in later tests too.
        BattleDebug.bHideActEff = false;
    }

    [Fact]
    public void An_act_effect_takes_its_tag_point_offset_and_size_from_its_record()
    {
        var slash = effects.StartActEffect(
            new()
            {
                sEffectPrefab = "slash",
                sBindName = "Chest",
                vOffset = new(0, 1, 0),
                fScale = 2,
            }
        )!;
        Assert.Equal(("Chest", new Vector3(2)), (slash.tagBind!.sName, slash.Node.LocalScale));
        // The offset of the record is added to the position of the tag point.
        Assert.Equal(slash.tagBind.Node.Position + Vector3.UnitY, slash.Node.Position);
        // Without a name the effect is bound to "RootEff". An unknown name gives no tag point, but
        // the effect still starts.
        Assert.Equal("RootEff", effects.StartActEffect(new() { sEffectPrefab = "slash" })!.tagBind!.sName);
        Assert.Null(effects.StartActEffect(new() { sEffectPrefab = "slash", sBindName = "Nowhere" })!.tagBind);
        Assert.Null(effects.StartActEffect(new() { sEffectPrefab = "glow" })); // runs, but is none of the act's
    }

    [Fact]
    public void Every_character_has_the_point_Top_above_the_head_also_after_a_change_of_model()
    {
        // The second pass runs on the new model, where the point has to be found again at the same
        // 1.8 above the hero's position.
        for (int i = 0; i < 2; i++)
        {
            var slash = effects.StartActEffect(new() { sEffectPrefab = "slash", sBindName = "Top" })!;
            Assert.Equal(hero.GetPos() + new Vector3(0, 1.8f, 0), slash.Node.Position);
            hero.ChangeModel("1051");
        }
    }

    [Fact]
    public void An_act_effect_of_a_script_takes_size_and_offset_from_its_parameters()
    {
        foreach (
            var (text, size) in ((string, Vector3)[])
                [("Scale=2", new(2)), ("Scale=2,3", new(2)), ("Scale=1,2,3,4", new(1, 2, 3)), ("", Vector3.One)]
        )
            Assert.Equal(size, effects.StartActEffectWParams("slash", text)!.vScaleFromConf);
        var thrown = effects.StartActEffectWParams("slash", "Offset=0,0.8,0;BindPos=0")!;
        Assert.Equal((0.8f, eUpdatePositionMode.fixpos), (thrown.vOffsetFromConf.Y, thrown.ePositionMode));
        // As with a record, a plain effect is not returned as one of the act's.
        Assert.Null(effects.StartActEffectWParams("glow", null));
    }

    [Theory]
    [InlineData(eUpdatePositionMode.fixpos, 1)]
    [InlineData(eUpdatePositionMode.fixpos_ground, 0)]
    public void An_act_effect_with_a_fixed_position_lies_on_the_ground_only_if_its_mode_says_so(
        eUpdatePositionMode mode,
        float height
    )
    {
        // Both ways to start such an effect are covered: first a record in the act's timeline,
        // then the parameters of a script.
        var timeline = hero.GetTimeLine()!;
        timeline.mConf = new()
        {
            arEffectConf =
            [
                new()
                {
                    sEffectPrefab = "slash",
                    sBindName = "Chest",
                    nBindPos = (int)mode,
                },
            ],
        };
        for (int run = 0; run < 3; run++)
        {
            // Rewinding the timeline makes it start the effect again on each run.
            timeline.fCurFrame = 0;
            timeline.UpdateFrame(Frame);
            Frames(2);
            // One entry after each run proves that the same object is reused, so a position or
            // mode left from the last run would show.
            var slash = Assert.Single(effects.lstEffObj);
            // Heights are rounded to whole units: the chest counts as 1 and the ground as 0.
            Assert.Equal((true, height), (slash.Node.Active, MathF.Round(slash.Node.Position.Y)));
            effects.StopEffectByName("slash");
        }
        for (int run = 0; run < 3; run++)
        {
            // The offset lifts the start by 1, so the ground mode again has something to bring
            // down.
            var thrown = effects.StartActEffectWParams("slash", $"Offset=0,1,0;BindPos={(int)mode}")!;
            Frames(2);
            Assert.Equal(height, MathF.Round(thrown.Node.Position.Y));
            effects.StopEffectByName("slash");
        }
    }

    [Fact]
    public void Effects_that_run_and_start_again_allocate_nothing()
    {
        // Made outside the measured part, so that the record itself does not count.
        var conf = new PlayerActEffectConf { sEffectPrefab = "slash" };
        void Second()
        {
            effects.StartActEffect(conf);
            effects.StartEffect("glow", null);
            effects.StartMtrlEff("look");
            hero.mPlayerMtrlCtrl!.mMInput.mBeHit!.NotifyBeHit();
            for (int i = 0; i < 60; i++)
            {
                effects.OnUpdate(Frame);
                hero.mPlayerMtrlCtrl.Update(Frame);
                engine.Step(Frame);
            }
        }
        // The first run creates the three effects, and the measured one may only reuse them. Its
        // 60 frames let them end, and the count of 3 below confirms that no further object was
        // made.
        Second();
        Assert.Equal(0, Steady.Bytes(Second));
        Assert.Equal(3, effects.lstEffObj.Count);
    }
}
