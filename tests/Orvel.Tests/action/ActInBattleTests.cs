/*
 * Runs acts inside a battle with a steered hero at the origin and an enemy 3 metres ahead, both
 * set up anew for each test by the constructor. Play writes the events under test into act 210,
 * makes the hero enter it and lets the battle run some frames; the test then looks at whatever the
 * events should have reached, such as ustates, sounds, overlays, positions or Lua globals. Play
 * may be called several times in a test, and what an earlier act left behind is then often the
 * point. Act frames count 50 to the second, whatever step the battle is given.
 */
namespace Orvel.Tests;

/// <summary>
/// The events of acts that reach beyond their character, played by the steered hero of a running battle.
/// </summary>
public sealed class ActInBattleTests : HudStage, IEffectEventBroadcastReciever
{
    const int Act = 210;
    const int Mark = 9;

    readonly PlayerObj hero;
    readonly PlayerObj enemy;
    /// <summary>
    /// Filled through OnEventTriggered, once a test has registered itself with the broadcaster.
    /// </summary>
    readonly List<string> broadcasts = [];

    public ActInBattleTests()
        : base(
            (
                "Ustate",
                """<All><Ustate id="9" MaxOverlap="5"/><Ustate id="5802"><Logic type="HideAll"/></Ustate><Ustate id="5201"><Logic type="Grab"/></Ustate></All>"""
            ),
            ("HitPro", """<All><HitProList><HitPro id="1"><Damage Attack="1"/></HitPro></HitProList></All>""")
        )
    {
        _ = PlayerHitProMgr.Instance(); // reads its text, which Play then replaces
        // The skill that DestSkillParam 3 leads to. Its act is 200, and its one ustate has id 9
        // and strength 2.
        hero = Steered((ePlayerSkillChain.combo2, [new() { act_id = 200, sActUstate = "9,5,2" }]));
        enemy = Fighter(2, 2, new(0, 0, 3));
        Frames(20);
    }

    /// <summary>
    /// Rounds Z to a whole number; without an argument the entry ends in a space.
    /// </summary>
    void IEffectEventBroadcastReciever.OnEventTriggered(string ev, Vector3 pos, Vector3 dir, object? arg) =>
        broadcasts.Add($"{ev} {pos.Z:0} {arg}");

    /// <summary>Starts an act of 40 frames with these events, and plays its first ones.</summary>
    void Play(string events, int frames = 5, string startOfSecondPart = "")
    {
        FillConfig(
            (
                "105",
                $"""<AnmType><Anm id="{Act}"><SubAct TimeRange="0,20"/><SubAct TimeRange="20,40">{startOfSecondPart}</SubAct>{events}</Anm></AnmType>"""
            )
        );
        // Going through Stand leaves the act of an earlier Play, so that entering the same id
        // again is a fresh start. The group is loaded and assigned in between, because the hero
        // goes on using the one it holds.
        hero.SetAction(ActIds.Stand, ActOverride.Always);
        hero.mStateMgr!.mActConfGroupWeapon = PlayerActConfMgr.Instance.PreloadActConf("105", true);
        hero.SetAction(Act, ActOverride.Always);
        Frames(frames);
    }

    [Fact]
    public void A_shout_that_was_broken_off_leaves_its_tag_to_the_next_sound()
    {
        foreach (string file in new[] { "shout", "song" })
            LocalFileUtils.CacheFileLocal($"/audio/{file}.bytes", Zip((file + ".wav", HeardTests.Wave(9))));
        GameAudioMgr.Instance.LoadConfig(
            new(
                "fight",
                """
                {"prefix":"","evlist":[{"id":"shout","proc":{"md":0,"res":"shout","param":{"int":1,"vol":"1","pitch":"1"}}},
                  {"id":"song","proc":{"md":0,"res":"song"}}]}
                """u8.ToArray()
            )
        );
        ClientSettings.bSoundEffOn = true;
        var player = new Node("PubAudioPlayer").Add<GameAudioPlayer>();
        // A source that is being faded out by an interruption may still be playing, so its volume
        // factor must be 1 as well for it to count as heard.
        IEnumerable<string> Heard() =>
            player
                .arAudioSrcPub.Where(source => source.aud!.IsPlaying && source.fVolumeInterrupt.fCur == 1)
                .Select(source => source.sResCached);
        const string Shout = """<Audio frame="2" event="shout" tag="voice" tagreset="2"/>""";
        // Each round breaks off the shout of the round before. If that one kept the tag, the new
        // shout would not be heard.
        for (int i = 0; i < 3; i++)
        {
            Play(Shout);
            Assert.Equal(["shout"], Heard());
        }
        Play("""<Audio frame="2" event="song" tag="voice"/>""");
        Play(Shout);
        Assert.Equal(["song"], Heard()); // it outlives its act, and keeps the tag
    }

    /// <summary>
    /// The enemy stands 3 away, so a radius of 4 reaches it and one of 2 does not. An expected 0
    /// means that no ustate was given.
    /// </summary>
    [Theory]
    [InlineData("""<Aurora frame="2" Ustate="9" Dur="5" Radius="4" Target="enemy"/>""", 0, Mark)]
    [InlineData("""<Aurora frame="2" Ustate="9" Dur="5" Radius="2" Target="all"/>""", Mark, 0)]
    [InlineData("""<Ustate frame="2" id="9" Duration="5"/>""", Mark, 0)]
    [InlineData("""<HideOthers frame="2" Duration="5"/>""", 0, UstateIds.Hidden)]
    public void Acts_give_ustates(string events, int toHero, int toEnemy)
    {
        Play(events);
        Assert.Equal((toHero, toEnemy), (hero.mUstateMgr!.At(0)?.idx ?? 0, enemy.mUstateMgr!.At(0)?.idx ?? 0));
    }

    /// <summary>
    /// The steps are 0.6, 1.5 and 3.5 act frames long, so the border at 20 is approached in small
    /// steps or leapt over with several events at once. Ustate 9 may overlap up to 5 times, so an
    /// overlap of 1 shows that it was given once and not merely capped.
    /// </summary>
    [Theory]
    [InlineData(0.012f)]
    [InlineData(0.03f)]
    [InlineData(0.07f)]
    public void Events_between_two_parts_of_an_act_come_once(float step)
    {
        Lua("calls = 0 RolePubAct = {Count = function() calls = calls + 1 end}");
        const string count = """<ScriptCall frame="{0}" module="pub" function="Count"/>""";
        string calls = string.Concat(new[] { 19, 20, 21, 23 }.Select(frame => string.Format(count, frame)));
        Play(calls + """<Ustate frame="20" id="9" Duration="5"/>""", 0);
        Frames((int)(0.7f / step), step);
        Assert.Equal((4L, 1), (Lua("return calls"), hero.mUstateMgr!.Find(Mark)!.Overlap));
    }

    /// <summary>
    /// The teleport opens the second part, at frame 20. The five updates of zero seconds hold the
    /// act there as a hit lag would; a move repeated in each would carry the hero well beyond 1
    /// metre.
    /// </summary>
    [Fact]
    public void A_teleport_moves_once_however_long_the_hit_lag()
    {
        Play("", 0, """<Motion Type="Teleport" Move="0,0,1"/>""");
        Frames(20);
        var from = hero.GetPos();
        for (int i = 0; i < 5; i++)
            hero.GetTimeLine()!.UpdateFrame(0);
        Frames(10);
        Assert.Equal(1, Vector3.Distance(from, hero.GetPos()), 0.05f);
    }

    /// <summary>
    /// The part with the teleport lasts 0.02 seconds. At 30 frames a second one step covers about
    /// 1.67 act frames and can pass it whole, yet the move must still be made, and once.
    /// </summary>
    [Theory, MemberData(nameof(FrameRates))]
    public void A_teleport_of_one_frame_is_made_at_any_frame_rate(int rate)
    {
        Play(
            """<SubAct TimeRange="40,41"><Motion Type="Teleport" Move="0,0,1"/></SubAct><SubAct TimeRange="41,45"/>""",
            0
        );
        var from = hero.GetPos();
        Frames(2 * rate, 1f / rate);
        Assert.Equal(1, Vector3.Distance(from, hero.GetPos()), 0.05f);
    }

    /// <summary>As in an ultimate, the overlay runs in real time, and what hides others in that of the battle.</summary>
    [Theory, MemberData(nameof(FrameRates))]
    public void Whoever_an_act_hides_comes_back_no_earlier_than_the_stage(int rate)
    {
        GameContext.mEngineFramework!.Active = true; // it steps the battle before the overlay
        _ = new Node("overlay").Add<EfOverlayRoot>();
        Effect(
            "cover",
            """{ "components": [ { "type": "EfOverlay", "fLifeSpan": 2, "fOpagueStartSec": 0.06, "fOpagueEndSec": 0.88 } ] }"""
        );
        // With the slow motion counted in real time, its 0.85 seconds at rate 0.4 use up 0.34 of
        // the 0.4 seconds of hiding. The other 0.06 run at full speed, so the enemy returns at
        // about 0.91, just after the overlay stops covering at 0.88.
        Play(
            """
            <ScreenEffect frame="1" Effect="cover"/><SlowMotion frame="1" Duration="0.85" SlowRate="0.4"/>
            <HideOthers frame="1" Duration="0.4"/>
            """,
            0
        );
        var stage = fight.mGameScene!.mModelRoot!.Node;
        int covered = 0;
        for (int i = 0; i < 1.5f * rate; i++)
        {
            Frames(1, 1f / rate);
            if (!stage.Hidden)
                continue;

            covered++;
            Assert.False(enemy.GetVisualRoot().Active, $"the enemy is seen in frame {i}");
        }
        // The overlay is opaque for 0.82 seconds. The bounds make sure that the check in the loop
        // really ran for about that long.
        Assert.InRange(covered, 0.75f * rate, 0.9f * rate);
        Assert.True(enemy.GetVisualRoot().Active);
    }

    /// <summary>
    /// An overlay waits if it has an opaque time and was started by an act; lacking either, it ends
    /// during the 100 paused frames. The one that waits also keeps the stage hidden, and finishes
    /// within 60 frames after the pause.
    /// </summary>
    [Theory]
    [InlineData("cover", true, true)]
    [InlineData("cover", false, false)]
    [InlineData("flash", true, false)]
    public void Only_an_overlay_that_covers_the_stage_for_an_act_waits_during_a_pause(
        string overlay,
        bool fromAct,
        bool waits
    )
    {
        var root = new Node("overlay").Add<EfOverlayRoot>();
        Effect("cover", """{ "components": [ { "type": "EfOverlay", "fOpagueEndSec": 0.9 } ] }""");
        Effect("flash", """{ "components": [ { "type": "EfOverlay" } ] }""");
        Play(fromAct ? $"""<ScreenEffect frame="1" Effect="{overlay}"/>""" : "");
        if (!fromAct)
            SceneScriptInterface.PlayEfOverlay(overlay, 1, 0);
        bool IsPlaying() => root.Node.Below<EfOverlay>() != null;

        fight.SetPauseAll(true);
        Frames(100);
        Assert.Equal((waits, waits), (IsPlaying(), fight.mGameScene!.mModelRoot!.Node.Hidden));
        fight.SetPauseAll(false);
        Frames(60);
        Assert.False(IsPlaying());
    }

    [Fact]
    public void An_act_switches_into_a_skill_and_gives_the_ustates_of_the_last_one()
    {
        fight.mEffEventBroadCast!.RegRecver(this);
        Play("""<StateSwitch TimeRange="2,4" DestSkillParam="3"/><EEvBroadcast frame="2" Event="Swing"/>""");
        Assert.Equal(200, hero.GetAction());
        Assert.Single(broadcasts); // an act that switches into a skill still has its effects of that frame

        // Act 210 is no skill, so the ustates come from the skill entered before it. That skill
        // names a single ustate, so the two ids yield one between them.
        Play("""<SkillUstate frame="2" id="0"/><SkillUstate frame="2" id="1"/>""");
        Assert.Equal((1, 2f), (hero.mUstateMgr!.Count, hero.mUstateMgr.Find(Mark)!.Strength));
    }

    /// <summary>
    /// The ways out lie at frame 30, inside the second part, and at 40, the very end of the act.
    /// Playing 43 frames goes past both. The second part must have begun once per run, and the
    /// ustate that shares frame 30 with the script must not be given after the script has left the
    /// act.
    /// </summary>
    [Theory]
    [InlineData("""<StateSwitch TimeRange="40,41" DestSkillParam="3"/>""")]
    [InlineData("""<StateSwitch TimeRange="30,31" DestSkillParam="3"/>""")]
    [InlineData("""<ScriptCall frame="40" module="pub" function="Strike"/>""")]
    [InlineData("""<ScriptCall frame="30" module="pub" function="Strike"/>""")]
    [InlineData("""<ScriptCall frame="30" module="pub" function="Strike"/><Ustate frame="30" id="9" Duration="5"/>""")]
    public void An_act_that_is_left_does_nothing_more(string wayOut)
    {
        Lua(
            """
            parts = 0
            RolePubAct = {
              Count = function() parts = parts + 1 end,
              Strike = function(hero) hero:SetAction(200, ActOverride.Always) end,
            }
            """
        );
        for (int run = 1; run <= 2; run++)
        {
            Play(wayOut, 43, """<ScriptCallStart module="pub" function="Count"/>""");
            Assert.Equal((200, (long)run, 0), (hero.GetAction(), Lua("return parts"), hero.mUstateMgr!.Count));
        }
    }

    /// <summary>
    /// The script asks for act 200 while the hero is already on its way to Hurt. The outer request
    /// wins, and the nested one must not run the exit script again.
    /// </summary>
    [Fact]
    public void A_script_that_starts_an_act_as_another_ends_is_called_once()
    {
        Lua(
            """
            calls = 0
            RolePubAct = {Strike = function(hero) calls = calls + 1 hero:SetAction(200, ActOverride.Always) end}
            """
        );
        for (int run = 1; run <= 2; run++)
        {
            Play("""<ExitConf TimeRange="0,40"><ScriptCall module="pub" function="Strike"/></ExitConf>""");
            hero.SetAction(ActIds.Hurt, ActOverride.Always);
            Assert.Equal((ActIds.Hurt, (long)run), (hero.GetAction(), Lua("return calls")));
        }
    }

    [Fact]
    public void A_force_field_pulls_for_as_long_as_its_frames_last()
    {
        // Playing 30 frames goes well past the 11 of the field; a pull that lasted all of them
        // would move the enemy 3 metres instead of 1.1.
        Play(
            """<ForceField TimeRange="0,11" target="enemy"><Area extends="5,5,5"/><Force strengthz="-5"/></ForceField>""",
            30
        );
        Assert.Equal(2, enemy.GetPos().Z, 0.15f); // from 3, by 5 metres a second for 11 frames
    }

    [Fact]
    public void Effects_reach_the_model_the_overlay_the_hud_and_the_stage()
    {
        EffectStage.Templates(
            ("look", EffectStage.Effect("EfPlayerModelMtrlEff", """, "mType": "color" """)),
            ("veil", EffectStage.Effect("EfOverlay")),
            ("flash", EffectStage.Effect("EfObj"))
        );
        // The overlay root, the spawner and the receiver have to be in place before Play, as the
        // events fire on frame 1.
        var overlay = new Node("overlay").Add<EfOverlayRoot>();
        screen.mEfObjSpawnGUI = Part<UIEffectObjSpawn>();
        fight.mEffEventBroadCast!.RegRecver(this);
        Play(
            """
            <MEffect frame="1" Effect="look" OverrideDuration="7"/><ScreenEffect frame="1" Effect="veil" PlaySpeed="2"/>
            <UIEffect frame="1" Effect="flash"/><EEvBroadcast frame="1" Event="Roar" Offset="0,0,2" Param="loud"/>
            """
        );
        Assert.Equal(7, hero.mActEffectMgr!.FindEffectByName("look", false)!.fLifeSpan);
        Assert.Equal(2, overlay.Node.Below<EfOverlay>()!.fPlaySpeedFromActConf);
        Assert.True(screen.mEfObjSpawnGUI.mEfObj!.IsLive);
        Assert.Equal(["Roar 2 loud"], broadcasts);
    }

    /// <summary>
    /// The speaker is the player's own hero, so type 1 shows the text and type 2, meant for others,
    /// leaves the board empty.
    /// </summary>
    [Theory]
    [InlineData(1, "hello")]
    [InlineData(2, "")]
    public void A_dialog_of_an_act_is_only_for_the_players_own_hero_or_only_for_others(int type, string said)
    {
        var board = hero.mInfoBoard = Part<PlayerInfoBoard>();
        board.ltxtDlg = Part<UITextLocalize>();
        var group = NPCDialogConf.Instance.mapBattleDlgs[3] = new();
        group.lstNode.Add(
            new()
            {
                prob = 1,
                text = "hello",
                texttime = 1,
                bgtype = 1,
            }
        );
        Play($"""<Dialog frame="1" idx="3" type="{type}"/>""");
        Assert.Equal(said, board.ltxtDlg.Text);
    }

    /// <summary>
    /// Within the range the script replaces the damage by its parameter, and 100 becomes 99. Ten
    /// frames later the range is over, and the same blow must cost more than 4, which tells it
    /// apart from a scripted one.
    /// </summary>
    [Fact]
    public void A_script_has_the_last_word_on_a_hit_within_its_frames()
    {
        Lua("RolePubAct = {Block = function(hero, hit, options) hit.fDamage = options:GetF('damage', 0) end}");
        Play("""<BehitOverride TimeRange="0,10" module="pub" function="Block" params="damage=1"/>""");
        fight.PlayerForceBehit(hero, 1, null, enemy, 1);
        Assert.Equal(99, hero.GetHP());

        Frames(10);
        fight.PlayerForceBehit(hero, 1, null, enemy, 1);
        Assert.True(hero.GetHP() < 95);
    }

    /// <summary>An event whose script moves the hero by 2 in 10 frames.</summary>
    const string Slide = """<ScriptCall frame="1" module="pub" function="Slide"/>""";
    const string SlideScript =
        """RolePubAct = {Slide = function(hero) hero:StartScriptMotion("Linear", Vector3.new(2, 0, 0), 10) end}""";

    /// <summary>
    /// The slide ends near frame 11, before the jump at 15, so the full 2 metres are covered. Parts
    /// count from 0, so index 1 is the second part, entered at frame 30 instead of 20.
    /// </summary>
    [Fact]
    public void Scripts_move_the_hero_and_jump_within_its_act()
    {
        Lua(SlideScript + " RolePubAct.Skip = function(hero) hero:GetTimeLine():SetSubActState(1, 30) end");
        Play(Slide + """<ScriptCall frame="15" module="pub" function="Skip"/>""", 17);
        Assert.Equal(2, hero.GetPos().X, 0.01f);
        Assert.Equal((1, true), (hero.GetTimeLine()!.nSubActIndex, hero.GetTimeLine()!.fCurFrame > 30));
    }

    /// <summary>
    /// The slide is cut after 3 frames. The next act runs for 15, longer than the whole slide, so
    /// any remainder that was resumed would show in X.
    /// </summary>
    [Fact]
    public void A_script_motion_that_was_broken_off_does_not_come_back_with_the_state()
    {
        Lua(SlideScript);
        Play(Slide, 3);
        float reached = hero.GetPos().X;
        Play("", 15);
        Assert.Equal(reached, hero.GetPos().X, 0.01f);
    }

    /// <summary>
    /// The long frame of 0.08 seconds covers 4 act frames, from about 19 to 23, and so crosses the
    /// border at 20 and the whole range 21 to 22. The short steps afterwards would reveal a second
    /// strike.
    /// </summary>
    [Theory]
    [InlineData("21,24")]
    [InlineData("21,22")] // is over when the long frame ends
    [InlineData("18,24")]
    public void A_box_near_the_border_of_two_parts_strikes_once_though_a_long_frame_falls_on_it(string frames)
    {
        enemy.SetPos(hero.GetPos() + new Vector3(0, 0, 0.8f));
        Play($"""<AttackBox TimeRange="{frames}"><Box HitPro="1" Min="-1,0,0" Max="1,2,3"/></AttackBox>""", 19);
        Frames(1, 0.08f);
        Frames(20, 0.01f);
        Assert.Single(hero.GetTimeLine()!.lstHitHist);
    }

    /// <summary>
    /// 20 frames are 0.4 seconds; the victim's scale of 0.5 makes that 0.2 for attacker and victim
    /// alike.
    /// </summary>
    [Fact]
    public void A_blow_halts_both_sides_and_its_victim_decides_how_long()
    {
        enemy.SetPos(hero.GetPos() + new Vector3(0, 0, 0.8f));
        enemy.mAttr!.fHitLagTimeScale = 0.5f;
        Play(
            """
            <AttackBox TimeRange="2,9"><HitLag DurationFrame="20"/><Box HitPro="1" Min="-1,0,0" Max="1,2,3"/></AttackBox>
            """
        );
        Assert.Equal((0.2f, 0.2f), (hero.mActTiming!.fHitLagDuration, enemy.mActTiming!.fHitLagDuration));
    }

    [Fact]
    public void A_box_does_not_outlive_an_act_that_switches_to_a_missing_one()
    {
        Play(
            """
            <AttackBox TimeRange="0,40"><Box HitPro="1" Min="-1,0,0" Max="1,2,1"/></AttackBox>
            <StateSwitch TimeRange="2,4" DestStateParam="280"/>
            """
        );
        // Moved into reach after the switch at frames 2 to 4, as the box extends 1 metre and the
        // enemy stood at 3. A box that was still live would now take health from it.
        enemy.SetPos(hero.GetPos() + new Vector3(0, 0, 0.8f));
        Frames(5);
        Assert.Equal(100, enemy.GetHP());
    }

    /// <summary>
    /// Carrying changes the hero's cls. Being hurt has to undo that and release the enemy, without
    /// a call that ends the grab.
    /// </summary>
    [Fact]
    public void A_carrier_that_is_knocked_over_has_its_own_acts_back()
    {
        hero.DoGrab(enemy, null);
        int carrying = hero.cls;
        hero.SetAction(ActIds.Hurt, ActOverride.Always);
        Assert.NotEqual(carrying, hero.cls);
        Assert.False(enemy.mGrab!.IsBeingGrabbed());
    }
}
