/*
 * Checks how an effect and its parts share one clock, when it starts and ends, and where an act
 * effect stands while its owner and tag point move. The fixtures are built by hand or spawned from
 * JSON templates through Make. EffectStart resets the clock; after that either EffectUpdateManual
 * moves it or, in component mode, the steps of the engine do. The later tests cover what surrounds
 * an effect: names of tag points, the pool, the lookup of templates and the assignment of shaders
 * and textures.
 */
namespace Orvel.Tests;

/// <summary>One clock for all parts of an effect, and the places of act effects.</summary>
public class EffectCoreTests : EffectStage
{
    /// <summary>
    /// Child nodes as a fragment of a JSON list, without brackets, because Effect receives it as an
    /// argument and puts it into the template. The timer shows its target from 0.3 to 0.6 s.
    /// </summary>
    const string Moving = """
        { "name": "sparks", "components": [ { "type": "Particles", "Loop": true } ] },
        { "name": "late", "active": false },
        { "name": "timer", "components": [ { "type": "EffectChildTimeCtrl", "goTarget": "@late", "fEnableTime": 0.3, "fDisableTime": 0.6 } ] }
        """;

    static EfObj Make(string json)
    {
        // The template has to be registered before the lookup by name. Spawn then makes a node
        // from it, and EffectStart sets the clock going, so callers get an effect that has already
        // started.
        Templates(("effect", json));
        var effect = Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab("effect", false))!.Get<EfObj>()!;
        effect.EffectStart();
        return effect;
    }

    [Fact]
    public void All_parts_run_on_the_clock_of_the_effect()
    {
        var player = new Node("whole").Add<ClipPlayer>();
        player.Default = new Clip("swing", 1);
        player.AutoPlay = true;
        var effect = player.Node.Add<EfObj>();
        var sparks = new Node("sparks", effect.Node).Add<Particles>();
        var late = new Node("late", effect.Node) { Active = false };
        var timer = new Node("timer", effect.Node).Add<EffectChildTimeCtrl>();
        timer.goTarget = late;
        timer.fEnableTime = 0.3f;
        timer.fDisableTime = 0.7f;
        // The parts were added after the EfObj, so its cache of them is rebuilt before the start.
        effect._ReInitSubComponentCache();
        effect.fTimeScaleSelf = 2;
        effect.EffectStart();
        Steps(3);
        Assert.Equal((0f, 0f), (effect.fTimeEllaps, player.At(0).Time)); // nobody has stepped it

        // The clock moves by step * own scale * given scale: 0.2 * 2 * 0.5 = 0.2 s. Particles get
        // the product of the scales as their speed, here 1.
        effect.EffectUpdateManual(0.2f, 0.5f);
        Assert.Equal(0.2f, effect.fTimeEllaps);
        Assert.Equal(0.2f, player.At(0).Time);
        Assert.Equal(1f, sparks.Speed);
        Assert.False(late.Active);
        // Now 0.2 * 2 * 1 = 0.4 s are added. The clock stands at 0.6 s, inside the timer's span of
        // 0.3 to 0.7 s, so the target appears.
        effect.EffectUpdateManual(0.2f, 1);
        Assert.Equal((2f, true), (sparks.Speed, late.Active));
        // A scale of 0 is a pause: the clock stays at 0.6 s and the particles stand still.
        effect.EffectUpdateManual(0.2f, 0);
        Assert.Equal((0.6f, 0f), (MathF.Round(effect.fTimeEllaps, 5), sparks.Speed));
        // A cached part may vanish while the effect runs. The next update must pass over it and
        // still reach the timer, which at 0.6 + 0.1 * 2 = 0.8 s hides its target.
        Engine.DestroyNow(sparks.Node);
        effect.EffectUpdateManual(0.1f, 1);
        Assert.False(late.Active);

        // A restart takes the effect, its clip and its timer back to 0 together.
        effect.EffectStart();
        Assert.Equal((0f, 0f, 0f), (effect.fTimeEllaps, player.At(0).Time, timer.fTime));
    }

    /// <summary>
    /// Stands for a part whose step throws, to show that the failure stays with that part.
    /// </summary>
    sealed class Faulty : EfSubTimingBase
    {
        public override void TimeForward(float fDeltaTime) => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_part_that_fails_goes_off_and_the_others_go_on()
    {
        var effect = new Node("whole").Add<EfObj>();
        var broken = new Node("broken", effect.Node).Add<Faulty>();
        var target = new Node("late", effect.Node) { Active = false };
        var timer = new Node("timer", effect.Node).Add<EffectChildTimeCtrl>();
        timer.goTarget = target;
        timer.fEnableTime = 0.1f;
        timer.fDisableTime = 9;
        effect._ReInitSubComponentCache();
        // The second round restarts the effect with the broken part already off. It must stay off,
        // and Assert.Single below demands one log entry for both rounds, while the timer still
        // shows its target at 0.2 s.
        for (int i = 0; i < 2; i++)
        {
            effect.EffectStart();
            effect.EffectUpdateManual(0.2f, 1);
            Assert.Equal((false, true), (broken.Active, target.Active));
        }
        Assert.StartsWith("whole/broken goes off: ", Assert.Single(log.Errors));
    }

    [Fact]
    public void An_effect_that_is_stepped_by_hand_ends_after_its_life_span()
    {
        var effect = Make(Effect("EfObj", """, "fLifeSpan": 1 """, Moving));
        // The end needs a clock beyond the life span: at exactly 1 s the effect is still on, at
        // 1.01 s it is off. EffectStart then switches the same object on again, so an ended effect
        // can be reused.
        effect.EffectUpdateManual(1, 1);
        Assert.True(effect.Node.Active);
        effect.EffectUpdateManual(0.01f, 1);
        Assert.False(effect.Node.Active);
        effect.EffectStart();
        Assert.True(effect.Node.Active);
    }

    [Fact]
    public void An_effect_that_steps_itself_ignores_other_steps_and_ends_after_its_life_span()
    {
        var effect = Make(Effect("EfObj", """, "fLifeSpan": 1 """, Moving));
        // In this mode the effect takes its time from the engine. The manual step of 5 s would
        // exceed the life span at once, yet the clock stays at 0.
        effect.UpdateMode = eTimeUpdateMode.component;
        effect.EffectUpdateManual(5, 1);
        Assert.Equal(0, effect.fTimeEllaps);
        Steps(52);
        Assert.False(effect.Node.Active);
    }

    [Fact]
    public void An_effect_can_be_ended_after_a_delay()
    {
        var effect = Make(Effect("EfObj", """, "fLifeSpan": 1 """, Moving));
        // Nobody calls EffectUpdateManual here, so the clock of the effect stands still and the
        // delay has to run on engine steps. Four of them fall short of 0.1 s, seven go beyond it.
        effect.DelayAndDeactivate(0.1f);
        Steps(4);
        Assert.True(effect.Node.Active);
        Steps(3);
        Assert.False(effect.Node.Active);
    }

    [Fact]
    public void An_effect_can_hide_meshes_whose_colour_is_almost_transparent()
    {
        var effect = Make(
            Effect(
                "EfObj",
                """, "bDeactivateMeshByAlpha": true """,
                """{ "name": "veil", "components": [ { "type": "MeshRenderer" } ] }, { "name": "plain", "components": [ { "type": "MeshRenderer" } ] }"""
            )
        );
        var veil = effect.Node.Find("veil")!.Get<Renderer>()!;
        // The two meshes differ in their shader: one has _TintColor, whose alpha decides, and the
        // other lacks it and must stay visible throughout.
        veil.Shared = new Material(Known("Tinted", "_TintColor"));
        effect.Node.Find("plain")!.Get<Renderer>()!.Shared = new Material(Known("Plain"));
        Steps(2);
        Assert.True(veil.Node.Active); // nobody fades it
        var values = new PropertyBlock();
        // The limit lies between 0.1 and 0.2. The order matters: 0.2 comes after 0.1 to show that
        // a hidden mesh returns, so its alpha must be watched while its node is off.
        foreach (var (alpha, seen) in ((float, bool)[])[(0.1f, false), (0.2f, true), (0, false)])
        {
            values.Set(Shader.Id("_TintColor"), new Color(1, 1, 1, alpha));
            veil.SetBlock(values);
            Steps(2);
            Assert.Equal((seen, true), (veil.Node.Active, effect.Node.Find("plain")!.Active));
        }
    }

    // The point moves from (1,1,0) by (2,1,0), and its owner turns to 90 degrees.
    [Theory]
    [InlineData(eUpdatePositionMode.fixpos, eUpdateRotationMode.def, 1, 3, 90)]
    [InlineData(eUpdatePositionMode.keep_follow, eUpdateRotationMode.pl_face_follow, 3, 2, 90)]
    [InlineData(eUpdatePositionMode.keep_follow_lock_y, eUpdateRotationMode.fix_global_rot, 3, 3, 0)]
    [InlineData(eUpdatePositionMode.tag_point, eUpdateRotationMode.tag_point, 3, 2, 45)]
    [InlineData(eUpdatePositionMode.tag_point_as_parent, eUpdateRotationMode.tag_point_as_parent, 3, 2, 45)]
    [InlineData(eUpdatePositionMode.fixpos, eUpdateRotationMode.tag_point, 1, 1, 45)]
    [InlineData(eUpdatePositionMode.fixpos_ground, eUpdateRotationMode.tag_point, 1, 0, 45)]
    [InlineData(eUpdatePositionMode.fixpos, eUpdateRotationMode.tag_point_as_parent, 1, 1, 45)]
    [InlineData(eUpdatePositionMode.keep_follow_lock_y, eUpdateRotationMode.tag_point, 3, 1, 45)]
    [InlineData(eUpdatePositionMode.fixpos_ground, eUpdateRotationMode.def, 1, 0, 90)]
    public void An_act_effect_keeps_or_follows_position_and_rotation_by_its_modes(
        eUpdatePositionMode place,
        eUpdateRotationMode turn,
        float x,
        float y,
        float face
    )
    {
        var owner = new Node("owner");
        var point = new Node("point") { Position = new(1, 1, 0) }.Add<ModelTagPoint>();
        var effect = new Node("effect", owner).Add<EfAct>();
        effect.ePositionMode = place;
        effect.eRotationMode = turn;
        effect.tagBind = point;
        // Offset and scale take effect where the rotation does not come from the tag point. With
        // fixpos, the def rotation gives a height of 1 + 2 = 3, but tag_point gives 1. The ground
        // modes replace the height by 0, and keep_follow ends at the height of the point, 2.
        effect.vOffsetFromConf = new(0, 2, 0);
        effect.vScaleFromConf = new(2);
        effect.EffectStart();
        Steps(1);
        (point.Node.Position, point.Node.Euler, owner.Euler) = (new(3, 2, 0), new(0, 45, 0), new(0, 90, 0));
        effect.EffectUpdateManual(Frame, 1);
        // The position must be right straight after the manual update, before the engine steps
        // again.
        Assert.Equal(x, effect.Node.Position.X, 3); // here its particles begin
        Steps(1);
        // The effect is a child of the owner, whose turn by 90 degrees would swing it around the
        // origin; fixpos must hold it at x = 1 all the same. Locking y keeps the height from the
        // start: 1, or 3 with the offset, although the point has risen to 2.
        var at = effect.Node.Position;
        Assert.Equal((x, y, face), (MathF.Round(at.X, 3), MathF.Round(at.Y, 3), MathF.Round(effect.Node.Euler.Y, 2)));
        Assert.Equal(
            turn is eUpdateRotationMode.tag_point or eUpdateRotationMode.tag_point_as_parent ? 1 : 2,
            effect.Node.LocalScale.X,
            3
        );
    }

    [Fact]
    public void Tag_points_of_a_model_are_named_by_hand_or_after_their_bone()
    {
        string Named(string bone, string name = "")
        {
            // The name is set while the node is inactive, because the point settles its name when
            // it is switched on. A name given by hand wins; otherwise the part after "Bip01 " is
            // taken. That prefix is case-sensitive, and a bone without anything behind it gives an
            // empty name.
            var node = new Node(bone) { Active = false };
            node.Add<ModelTagPoint>().sName = name;
            node.Active = true;
            return node.Get<ModelTagPoint>()!.sName;
        }
        Assert.Equal("Spine1", Named("Bip01 Spine1"));
        Assert.Equal("Head", Named("Bip01 Spine", "Head"));
        Assert.Equal("", Named("Bip01"));
        Assert.Equal("", Named("bip01 Spine"));
    }

    [Fact]
    public void An_effect_takes_position_and_rotation_of_its_tag_point_or_looks_where_that_aims()
    {
        var effect = new Node("effect").Add<EfObj>();
        var point = new Node("point") { Position = new(0, 1, 0), Euler = new(0, 30, 0) }.Add<ModelTagPoint>();
        effect.BindToTagPoint(point);
        Assert.Equal((new Vector3(0, 1, 0), 30f), (effect.Node.Position, MathF.Round(effect.Node.Euler.Y, 3)));
        // The aim lies 5 units along +X from the point, which is a turn of 90 degrees about Y. It
        // replaces the point's own 30 degrees.
        point.trLookAt = new("aim") { Position = new(5, 1, 0) };
        effect.BindToTagPoint(point);
        Assert.Equal(90, effect.Node.Euler.Y, 3);
    }

    [Fact]
    public void A_pool_keeps_one_more_than_its_budget()
    {
        // A budget of 1 admits two nodes; the third is refused, and so is null.
        var pool = new EffectPool { CountBudget = 1 };
        Node first = new("a"),
            second = new("a");
        Assert.True(pool.Add(first) && pool.Add(second));
        Assert.False(pool.Add(new("a")) || pool.Add(null));
        // The pool files a node under the name it had when added, so renaming it does not move it.
        // Nodes of the same name come out in the order they went in.
        first.Name = "b";
        Assert.Null(pool.GrabByName("b"));
        Assert.Same(first, pool.GrabByName("a"));
        Assert.Same(second, pool.GrabByName("a"));
    }

    [Fact]
    public void A_missing_effect_template_is_null_and_what_its_bundle_lacks_is_logged()
    {
        Templates(("known", Effect("EfObj")));
        // Two kinds of failure: "" and "nowhere" have no index entry, while "gone" and "lost" have
        // one that leads to nothing. All four give null, and the indexed two must also leave an
        // error that names the bundle.
        EffectResourceMgr.Instance.AppendResIndex("gone", "test", "gone");
        EffectResourceMgr.Instance.AppendResIndex("lost", "nobundle", "lost");
        Assert.NotNull(EffectResourceMgr.Instance.GetEffectPrefab("known", false));
        Assert.All(
            ["", "nowhere", "gone", "lost"],
            name => Assert.Null(EffectResourceMgr.Instance.GetEffectPrefab(name, false))
        );
        Assert.Contains(log.Errors, line => line.Contains("bundle cant be opened:test,gone"));
        Assert.Contains(log.Errors, line => line.Contains("bundle cant be opened:nobundle"));
    }

    [Fact]
    public void FXTextureAssign_sets_known_shaders_and_their_queue_once_and_removes_itself()
    {
        var shader = Known("Glaze", "_Tex");
        var renderer = new Node("thing").Add<MeshRenderer>();
        renderer.SharedAll = [new Material(Known("Old")), new Material(Known("Old"))];
        var assign = renderer.Node.Add<FXTextureAssign>();
        // Slot 0 names a registered shader and gets it with queue 3001. Slot 1 names an
        // unregistered one, so its material must keep both its old shader and its queue.
        assign.SetMatShaderAndQ(0, "Glaze", 3001);
        assign.SetMatShaderAndQ(1, "Unknown", 0);
        Steps(2);
        Assert.Equal(shader, renderer.SharedAll[0]!.Shader);
        Assert.Equal(3001, renderer.SharedAll[0]!.Queue);
        Assert.Equal("Old", renderer.SharedAll[1]!.Shader!.Name);
        Assert.Equal(Shader.Opaque, renderer.SharedAll[1]!.Queue);
        Assert.False(assign.IsAlive());
    }

    [Fact]
    public void FXTextureAssign_notes_up_to_three_textures_for_each_of_three_materials()
    {
        var assign = new Node("thing").Add<FXTextureAssign>();
        // The second call for "_Tex" overwrites the first and takes no new slot, so "_Tex", "_A"
        // and "_B" fill the three places of material 0. "_C" finds no room there, and index 3 is
        // beyond the materials 0 to 2.
        Assert.True(
            assign.SetTexInfo(0, "_Tex", "none")
                && assign.SetTexInfo(0, "_Tex", "other")
                && assign.SetTexInfo(0, "_A", "a")
                && assign.SetTexInfo(0, "_B", "b")
        );
        Assert.False(assign.SetTexInfo(0, "_C", "c") || assign.SetTexInfo(3, "_C", "c"));
        Assert.Equal("other", assign.GetTexInfoByName(0, "_Tex")!.TexName);
        Assert.Null(assign.GetTexInfo(1, 0));
    }
}
