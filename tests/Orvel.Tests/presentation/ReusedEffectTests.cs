/*
 * Checks that effects taken from a pool carry nothing over from their last use. The tests register
 * a template named "it", start an effect from it, change or hide it, and start it again by the
 * same or another route. Two tables feed the theories: uses pairs a template with a change and a
 * reading, and places lists the routes by which an effect is shown. Hiding the node ends a use,
 * but stage effects also need an update of the public container, and lent ones must be handed
 * back. The hero, its effect manager and the battle are built by the constructor.
 */
namespace Orvel.Tests;

/// <summary>An effect that a pool hands out again looks as it did the first time, whoever had it in between.</summary>
public sealed class ReusedEffectTests : EffectStage
{
    /// <summary>
    /// The burst plays the same template name that the tests spawn on the stage, so both can
    /// receive the same pooled object.
    /// </summary>
    const string Die = """
        <Root><DieEffect name="burst"><Delay disappear_frame="99"/><Effect frame="0" file="it" bonetag="Chest"/></DieEffect></Root>
        """;

    readonly Battle fight = new(null);
    readonly PlayerObj hero;
    readonly PlayerEffectMgr effects;

    public ReusedEffectTests()
        : base(("DieEffect", Die))
    {
        // The hero stands away from the origin, so an effect left at zero cannot pass for one
        // placed on the hero.
        hero = Hero(at: new(5, 0, 0));
        effects = hero.mActEffectMgr!;
        fight.mGameScene = mode.mGameScene;
        // The global mode and the mode of the hero's owner must be the same battle, so that code
        // reaching it by either way finds the same public effect container.
        GameContext.mCurGameMode = hero.mOwner.mParentMode = fight;
        fight._EnsurePubEffectRoot();
    }

    BattlePubEffectContainer Public => fight.mPubEffContainer!;

    /// <summary>
    /// The text closes the component object that Effect has begun and opens another, so the part
    /// becomes a second component beside EfObj. For example, "type": "Animator" gives the node an
    /// EfObj and an Animator. Some parts use the same break once more to add a third. The last
    /// argument adds a child named "piece" for the cases that look for one.
    /// </summary>
    static string Of(string part) => Effect("EfObj", $$""" }, { {{part}} """, """{ "name": "piece" }""");

    /// <summary>
    /// An effect, what is done to it while it is shown, and what is seen of it two frames after its start.
    /// </summary>
    static readonly Dictionary<string, (string Template, Action<EfObj> Use, Func<EfObj, object?> Seen)> uses = new()
    {
        ["a script sets a value"] = (
            Effect("EfPlayerModelMtrlEff", """, "v0": 0.5 """),
            e => ((EfPlayerModelMtrlEff)e).v0 = 9,
            e => ((EfPlayerModelMtrlEff)e).v0
        ),
        ["a script slows the pictures"] = (
            Of(""" "type": "EfTextureFrameAnimation" """),
            e => ((EfTextureFrameAnimation)e.arSubTiming[0]).UpdateTimeScale = 0,
            e => ((EfTextureFrameAnimation)e.arSubTiming[0]).UpdateTimeScale
        ),
        ["a ustate plays its end"] = (
            Of(""" "type": "Animator" """),
            e => e.arAnt[0].Play("End"),
            e => e.arAnt[0].State
        ),
        ["a piece comes late"] = (
            Of(""" "type": "AutoOpen", "fDelay": 0.2, "goTarget": "@piece" """),
            _ => { },
            e => e.Node.Find("piece")!.Active
        ),
        ["a piece grows"] = (
            Of(""" "type": "TweenScale", "Seconds": 0.2 }, { "type": "ModelTagPoint" """),
            _ => { },
            e => e.Node.Get<Tween>()!.Active
        ),
        ["a piece shakes"] = (
            Effect(
                "EfObj",
                "",
                """{ "name": "piece", "components": [ { "type": "Shake", "vScale": [9, 9], "fDur": 99 } ] }"""
            ),
            _ => { },
            e => e.Node.Find("piece")!.Get<Shake>()!.vOriPos
        ),
        ["a preview camera is off"] = (
            Of(""" "type": "Camera" }, { "type": "CamDirectorInEffect" """),
            _ => { },
            e => e.Node.Get<Camera>()!.Active
        ),
        ["a weak device leaves a piece out"] = (
            Effect(
                "EfObj",
                "",
                """{ "name": "piece", "components": [ { "type": "DisableByPerformanceLimit", "nTargetLOD": -1 } ] }"""
            ),
            _ => { },
            e => e.Node.Find("piece")!.Active
        ),
        ["a pane without a source is not broken"] = (
            Of(""" "type": "MeshRenderer" }, { "type": "EfShatter" """),
            _ => { },
            e => e.Node.Get<MeshRenderer>()!.Mesh?.Name
        ),
        ["a trail has a mesh of its own"] = (
            Of(""" "type": "MeshRenderer" }, { "type": "EfRibbonPreGen" """),
            _ => { },
            e => e.Node.Get<MeshRenderer>()!.Mesh
        ),
    };

    /// <summary>
    /// The theory receives just the names of the cases, and the test looks up the template and the
    /// two delegates by name. A new entry in uses becomes a test case without further changes.
    /// </summary>
    public static TheoryData<string> Uses => [.. uses.Keys];

    [Theory, MemberData(nameof(Uses))]
    public void A_reused_effect_begins_as_it_did_the_first_time(string what)
    {
        var (template, use, seen) = uses[what];
        Templates(("it", template));
        // The prefab is altered before the first start, so the effects made from it have these
        // states. "End" must exist because one case plays it; templates without an Animator skip
        // this.
        if (EffectResourceMgr.Instance.GetEffectPrefab("it", false)!.Get<Animator>() is { } animator)
            animator.States = new("", new AnimatorState("Start", null), new AnimatorState("End", null));
        // A mesh with a known name lets the pane and trail cases tell the renderer's own mesh from
        // one that a component puts there. Nothing is assigned when the template has no
        // MeshRenderer.
        EffectResourceMgr.Instance.GetEffectPrefab("it", false)!.Get<MeshRenderer>()?.Mesh = new() { Name = "own" };
        var effect = effects.StartEffect("it", null)!;
        Steps(2);
        // The first showing supplies the expected value, read after the same two steps as in the
        // later rounds, so delays and tweens are compared at the same age.
        object? atFirst = seen(effect);
        // The second round reuses an effect that has already been reset once, which catches state
        // that survives only a repeated reset.
        for (int i = 0; i < 2; i++)
        {
            use(effect);
            // Twenty steps let tweens, delays and shakes run on well past the moment at which the
            // value was first read.
            Steps(20);
            effect.Node.Active = false;
            // The same object must come back, for a newly made effect would match the first
            // reading without any reset.
            Assert.Same(effect, effects.StartEffect("it", null));
            Steps(2);
            Assert.Equal(atFirst, seen(effect));
        }
    }

    /// <summary>The ways in which the game shows an effect. Each shows "it" at the chest of a hero.</summary>
    static readonly Dictionary<string, Func<ReusedEffectTests, PlayerObj, EfObj>> places = new()
    {
        ["an act"] = (_, hero) =>
        {
            hero.mActEffectMgr!.StartActEffect(new() { sEffectPrefab = "it", sBindName = "Chest" });
            // The effect just started is the last in the manager's list; the test needs the object
            // itself to follow its position.
            return hero.mActEffectMgr.lstEffObj[^1];
        },
        ["a script"] = (_, hero) =>
        {
            // No bone is named here. The offset of one upward has to land on the chest, because
            // the test compares the effect with the chest's position.
            hero.StartActEffectWParams("it", "Offset=0,1,0");
            return hero.mActEffectMgr!.lstEffObj[^1];
        },
        ["a hit that binds it"] = (t, hero) => t.Strike(hero, bind: true),
        ["a hit"] = (t, hero) => t.Strike(hero, bind: false),
        ["the stage"] = (t, hero) => t.fight.SpawnPubEffect("it", Chest(hero).Position, 0)!.Get<EfObj>()!,
        ["a ustate"] = (_, hero) =>
            new Ustate(hero.mUstateMgr!) { mConfig = new() }.SpawnEfObj("it", "Chest", "", false)!,
        ["a projectile"] = (_, hero) =>
        {
            // Lend only hands the effect out. The borrower starts it and must later give it to
            // TakeBack, which the test does for this route alone.
            var effect = BattlePubEffectContainer.Lend("it", Chest(hero))!;
            effect.EffectStart();
            return effect;
        },
    };

    /// <summary>
    /// Seven places times four types give 28 cases. The third type carries a quote inside it: put
    /// into the template's type field, it ends that string and adds an ePositionMode of fixpos to
    /// the same component.
    /// </summary>
    public static TheoryData<string, string> Places =>
        new(
            from place in places.Keys
            from type in (string[])["EfObj", "EfAct", "EfAct\", \"ePositionMode\": \"fixpos", "EfHitBlast"]
            select (place, type)
        );

    readonly HitEffectMgr hits = new();

    static Node Chest(PlayerObj hero) => hero.mModel!.GetTagPointByName("Chest")!.Node;

    /// <summary>
    /// Sends a hit through HitEffectMgr and returns the newest active effect. The bind flag decides
    /// whether the effect follows the victim or stays where it was struck.
    /// </summary>
    EfObj Strike(PlayerObj victim, bool bind)
    {
        var conf = new PlayerHitProEffectObjConf
        {
            file = "it",
            sTargBindPt = "Chest",
            nPosType = 2,
            scale = 1,
            bind = bind,
        };
        hits.AddHitEffect_Player(conf, new() { plTarget = victim });
        return hits.lstActiveHitEff[^1];
    }

    [Theory, MemberData(nameof(Places))]
    public void A_reused_effect_of_any_class_begins_where_its_use_says_and_moves_with_its_carrier(
        string use,
        string type
    )
    {
        Templates(("it", Effect(type)));
        var other = Hero(2, new(-3, 0, 2));
        // The effect goes from one hero to another and back, so a parent or position kept from the
        // previous carrier would show at once.
        foreach (var carrier in (PlayerObj[])[hero, other, hero])
        {
            var effect = places[use](this, carrier);
            Steps(2);
            var from = Chest(carrier).Position;
            Assert.Equal(from, effect.Node.Position);
            carrier.Node.Position += Vector3.UnitX;
            Steps(2);
            // An unbound hit and a stage effect stay where they began. The fixpos setting counts
            // only for the act and script routes: a bound hit of that same type still moves one
            // along x with its carrier.
            bool stays = use is "a hit" or "the stage" || (use is "an act" or "a script" && type.Contains("fixpos"));
            Assert.Equal(stays ? from : from + Vector3.UnitX, effect.Node.Position);
            effect.fTimeEllaps = 9;
            effect.Node.Active = false;
            // Hidden effects are collected by whoever showed them: hits by their manager, stage
            // effects by the public container, and projectile effects by the explicit TakeBack.
            // Without this the next round could not borrow them again.
            hits.Update(0, 1);
            Public.DoUpdate(Frame);
            if (use == "a projectile")
                BattlePubEffectContainer.TakeBack(effect);
        }
    }

    [Fact]
    public void An_act_effect_that_the_stage_shows_keeps_the_size_and_rotation_that_it_is_given()
    {
        Templates(("it", Effect("EfAct")));
        // The angle is 30 in the first round and 60 in the second, so a rotation left from the
        // first use cannot pass. The size is set after the spawn and must outlast the updates that
        // follow.
        for (int i = 1; i <= 2; i++)
        {
            var effect = fight.SpawnPubEffect("it", default, 30 * i)!.Get<EfObj>()!;
            effect.SetScale(2);
            Public.DoUpdate(Frame);
            Steps(2);
            Assert.Equal((30 * i, 2), (MathF.Round(effect.Node.Euler.Y), effect.Node.LocalScale.X));
            End(effect.Node);
        }
    }

    [Fact]
    public void An_effect_that_hung_on_a_bone_is_reused_below_its_character()
    {
        Templates(
            (
                "it",
                Effect("EfAct", """, "ePositionMode": "tag_point_as_parent", "eRotationMode": "tag_point_as_parent" """)
            )
        );
        var conf = new PlayerActEffectConf { sEffectPrefab = "it", sBindName = "Chest" };
        var effect = effects.StartActEffect(conf)!;
        Assert.Equal("Chest", effect.Node.Parent!.Name);
        effect.Node.Active = false;
        // This start names no bone, so the reused effect must leave the chest and hang below the
        // manager's node. Otherwise it would go on following the bone.
        Assert.Same(effect, effects.StartActEffectWParams("it", null));
        Assert.Equal(effects.Node, effect.Node.Parent);
    }

    [Fact]
    public void An_effect_on_a_larger_figure_keeps_its_size_and_takes_the_layer()
    {
        Templates(("it", Effect("EfObj")));
        // The hero is twice its normal size, yet the effect's world scale must be one. The layer 3
        // has to reach the effect because bNeedAutoSetLayer is on.
        hero.Node.LocalScale = new(2);
        hero.Node.Layer = 3;
        effects.bNeedAutoSetLayer = true;
        for (int i = 0; i < 2; i++)
        {
            var effect = effects.StartEffectWithPos("it", Vector3.UnitX)!;
            Assert.Equal(
                (Vector3.UnitX, Vector3.One, 3),
                (effect.Node.Position, effect.Node.WorldScale, effect.Node.Layer)
            );
            // Leaves a size of 3 on the effect before hiding it; the second round must find a
            // world scale of one again.
            effect.SetScale(3);
            effect.Node.Active = false;
        }
    }

    [Fact]
    public void A_reused_effect_turns_with_its_new_owner()
    {
        Templates(("it", Of(""" "type": "EfTurnToParentFace" """)));
        EfObj? first = null;
        for (int i = 0; i < 2; i++)
        {
            // Each round has a new owner, so the effect must take its facing from the node it is
            // lent to now.
            var owner = new Node("shot").Add<ShootObj>();
            owner.SetFace(90);
            var effect = BattlePubEffectContainer.Lend("it", owner.Node)!;
            // The first round stores the effect and compares it with itself; the second proves
            // that the same object was lent again.
            Assert.Same(first ??= effect, effect);
            effect.EffectStart();
            Steps(1);
            Assert.Equal(90, effect.Node.Euler.Y, 0.01);
            BattlePubEffectContainer.TakeBack(effect);
        }
    }

    [Fact]
    public void A_burst_flies_and_the_next_effect_of_that_name_does_not()
    {
        Templates(("it", Of(""" "type": "FreeFly", "vInitSpeed": [5, 0, 0] """)));
        // Puts an effect turned by 90 degrees into the pool first, so the burst has a rotation to
        // shed and must come back as identity.
        var turned = fight.SpawnPubEffect("it", default, 90)!;
        End(turned);

        var death = hero.Node.Add<PlayerDieEffect>();
        death.DoInit(hero, "burst");
        death.DoUpdate(0.1f);
        death.DoUpdate(0.1f);
        Steps(1);
        Assert.Equal((true, Quaternion.Identity), (turned.Active, turned.Rotation));
        // The hero stands at x = 5 and the initial speed points along x, so a value above 5 shows
        // that the burst left its starting place.
        Assert.True(turned.Position.X > 5);
        End(turned);

        // Spawned on the stage, the same object with the same FreeFly must stand still: five steps
        // later it is exactly where it was put.
        Assert.Same(turned, fight.SpawnPubEffect("it", Vector3.UnitY, 0));
        Steps(5);
        Assert.Equal(Vector3.UnitY, turned.Position);
    }

    [Fact]
    public void The_script_of_a_reused_effect_begins_again_where_the_effect_is_shown()
    {
        Templates(("it", Of(""" "type": "LuaNode", "sClassName": "Spark" """)));
        ScriptMgr.Instance.ScriptDoString(
            """
            told = ''
            Spark = {}
            function Spark.new(host)
              told = told .. string.format('%s at %d, ', host.IsLive, host.Node.Position.x)
              return { mt = Spark }
            end
            function Spark:OnDestroy() told = told .. 'gone, ' end
            """,
            out _
        );
        for (int i = 1; i <= 3; i++)
            End(fight.SpawnPubEffect("it", new(i, 0, 0), 0)!);
        ScriptMgr.Instance.ScriptDoString("return told", out object? told);
        // Three starts give just two "gone": the old script object is destroyed when the effect is
        // shown again, not when it ends. The new one is made when the host is live and already at
        // its new place, as x = 2 and x = 3 show.
        Assert.Equal("true at 1, gone, true at 2, gone, true at 3, ", told);
    }

    /// <summary>
    /// Hiding alone is not enough for a stage effect: the container takes it back during its
    /// update, and only then can the next spawn receive it.
    /// </summary>
    void End(Node effect)
    {
        effect.Active = false;
        Public.DoUpdate(Frame);
    }

    [Fact]
    public void The_clips_of_a_hidden_effect_wait_with_its_clock()
    {
        Templates(("it", Of(""" "type": "ClipPlayer" """)));
        EffectResourceMgr.Instance.GetEffectPrefab("it", false)!.Get<ClipPlayer>()!.Default = new Clip("turn", 9);
        var effect = effects.StartEffect("it", null)!;
        (float, float) Run()
        {
            // The manager's update moves the effect's clock and the engine step moves the clip, so
            // each round advances both by one frame.
            for (int i = 0; i < 10; i++)
            {
                effects.OnUpdate(Frame);
                Steps(1);
            }
            return (effect.fTimeEllaps, effect.arChildAnimation[0].At(0).Time);
        }
        var before = Run();
        // With the manager's node hidden, ten more rounds must move neither clock; they are read
        // after it is shown again.
        effects.Node.Active = false;
        Run();
        effects.Node.Active = true;
        Assert.Equal(before, (effect.fTimeEllaps, effect.arChildAnimation[0].At(0).Time));
        // Rules out an equal comparison of two clips that did not run at all.
        Assert.True(before.Item2 > 0);
    }
}
