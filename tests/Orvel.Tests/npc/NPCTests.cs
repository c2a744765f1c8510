/*
 * Spawns NPCs out of small in-memory tables into a test battle and checks what becomes of each
 * cell. The constructor hands the tables to the base fight, writes one model bundle, sets the
 * numbers for attributes and gives the fight a player manager. Spawn then builds a placement and
 * passes it to that manager, so most tests read the NPC that comes back and its player object.
 * Some start the AI, born ustates or triggers themselves, because spawning alone leaves these to a
 * later call.
 */
namespace Orvel.Tests;

/// <summary>NPCs as their rows and placements describe them.</summary>
public class NPCTests : Fight
{
    /// <summary>
    /// Cells are told apart by their position, so an added or lost tab shifts each value behind it.
    /// This row fills nearly all the cells that the tests read, while the other rows leave many of
    /// them empty or end early.
    /// </summary>
    const string Thug =
        "20010\t\t1\tThug\t\t\t\t\t2001\t20011\t\t\t\t\tfighter\t3\t\tnohitback\t7\touch\t0.5\t2\thitflyxmod=1.5";

    /// <summary>
    /// The rows differ in the cell that a test is about: the cell after the name is 4 for Chief and
    /// 1 for Host, Shade has no model, Rival has a hero's class 105 but no model, and Armed has two
    /// weapon classes, 106 and 107. Ustate 9 clamps HP at 50 and ustate 8 names the death effect
    /// ash.
    /// </summary>
    static readonly (string, string)[] Tables =
    [
        ("2001", """<AnmType><Anm id="110"><SubAct TimeRange="0,40" AnmLoop="1"/></Anm></AnmType>"""),
        (
            "RoleNPC",
            string.Join(
                '\n',
                "idx",
                Thug,
                "20020\t\t1\tChief\t4\t\t\t\t2001\t20011\t\t\t\t\t\t3",
                "20030\t\t1\tHost\t1\t\t\t\t2001\t20011",
                "20040\tnpcp\t1\tRival\t\t\t\t\t105\t\t\t\t\t\tfighter\t5",
                "20050\tsceneobj\t1\tCrate\t\t\t\t\t105\t1051",
                "20060\t\t1\tShade\t\t\t\t\t2001",
                "20070\tnpcp\t1\tArmed\t\t\t\t\t105\t\t106\t\t107\taxe"
            )
        ),
        (
            "Ustate",
            """<Ustates><Ustate id="7"/><Ustate id="9"><Logic type="HPClamp"><Params Min="50f"/></Logic><Logic type="HPOT" ValueConst="-1"/></Ustate><Ustate id="8"><DieEffect name="ash"/></Ustate></Ustates>"""
        ),
        ("DieEffect", """<DieEffects><DieEffect name="ash"><Delay disappear_frame="5"/></DieEffect></DieEffects>"""),
        ("ItemTriggerBattle", "idx\n3\tfire\t1200\t1\t0.1\t5\t\t\t\t#TRIGGER_HIT_1\t\t#TRIGGEROP_REACT"),
        ("WeaponAct", """<Root><WeaponAct id="106"/><WeaponAct id="107"/></Root>"""),
        ("RoleAttrClient", "idx\n1\tref\t1\t100\t10\t1000\t0\t0\t0"),
    ];

    readonly PlayerManager roster;

    public NPCTests()
        : base(Tables)
    {
        // Thug's model is the only one written here. Its tail carries an additional hit box, which
        // the test of switching boxes needs beside the box of the body.
        WriteBundle(
            "playernpc2001",
            (
                "20011.node.json",
                """
                { "name": "20011", "components": [ { "type": "PlayerModelInfo", "fRoleHeight": 1.8, "fRoleRadius": 0.3 } ],
                  "nodes": [ { "name": "tail", "components": [ { "type": "PlayerAdditionalHitBox", "fExtentX": 2, "fExtentY": 1, "fExtentZ": 0.5 } ] } ] }
                """
            )
        );
        // The expected HP of a spawned NPC is in no cell of its row, so these factors must be set
        // before the first Spawn.
        var kinds = new Config.RoleAttrCalc();
        kinds.Item.Add(
            new RoleAttrCalcRow
            {
                Idx = 1,
                Lvl = 1,
                BehitkillC = 5,
                KillplayerC = 30,
            }
        );
        NPCRoleConf.Instance.SetRoleAttrCalc(kinds);
        // The same manager goes to the fight and to the field, so NPCs spawned through the field
        // are also found by searches of the fight.
        roster = fight.mPlayerManager = new(fight);
    }

    /// <summary>
    /// The id is 1000 plus the number already in the roster, so the first NPC of a test is 1000.
    /// The callback changes the placement before it is handed over, since later changes would come
    /// after the NPC is built.
    /// </summary>
    NPC Spawn(int idx, int group = 0, Action<SceneNpcConfItem>? with = null)
    {
        var placed = new SceneNpcConfItem { serial = 101, npcidx = idx };
        with?.Invoke(placed);
        return roster.SpawnBySceneNPCConf(1000 + roster.Count, 1, group, new(2, 0, 3), 90, placed)!;
    }

    [Fact]
    public void An_NPC_is_built_from_its_row()
    {
        var npc = Spawn(20010);
        var obj = Assert.IsType<NPCObj>(npc.mPlayerObj);
        // The name joins the row's number and the id that Spawn gave.
        Assert.Equal("20010:1000", npc.mPlayerGO!.Name);
        Assert.Equal(20010, obj.cls);
        Assert.Equal(2001, obj.AnimationGroup);
        // The role has the class of the acts, 2001, while the object's cls is the number of the
        // row, 20010.
        Assert.Equal(2001, npc.RoleCls);
        Assert.Equal("20011", obj.mModel!.sModelNameRes);
        Assert.Equal(450f, obj.GetHP());
        Assert.Equal(3f, obj.mAttr!.MoveSpeed);
        Assert.Equal(90f, obj.GetFace());
        Assert.Equal(2f, obj.GetCollideMass());
        Assert.Equal(0.5f, obj.mAttr.fHitLagTimeScale);
        Assert.Equal(1.5f, obj.mAttr.fHitFlyXModifier);
        // The row sets only hitflyxmod, so the modifier for Y keeps its neutral 1.
        Assert.Equal(1f, obj.mAttr.fHitFlyYModifier);
        Assert.True(obj.mAttr is { bNoHitBack: true, bEnableHitFlyProtection: true } && obj.IsNPC());
        Assert.Equal(("Thug", "ouch", 7), (obj.GetName(), obj.GetBehitAudioEvent(), obj.DropPickItemGroup));
        Assert.IsType<PlayerInput_NPC>(obj.mInput);
        Assert.IsType<PlayerState_NPCMove>(obj.mStateMgr!.arStateList[(int)ePlayerState.move]);
    }

    [Fact]
    public void An_NPC_gets_the_AI_of_its_row_when_scripts_start_it()
    {
        var obj = (NPCObj)Spawn(20010).mPlayerObj!;
        Assert.Null(obj.mAI); // scripts start it once the NPC has a team
        obj.SetTeam(2, false);
        obj.NPCInitDefaultAI();
        Assert.Equal("fighter", obj.GetAIName());
    }

    /// <summary>
    /// Both ways of making a figure for a screen must agree. Row 20040 leaves its model empty and
    /// still shows 1051, which goes with its class 105; row 20050 names the same model outright.
    /// </summary>
    [Theory]
    [InlineData(20010, "20011", 2001)]
    [InlineData(20040, "1051", 105)]
    [InlineData(20050, "1051", 105)]
    public void Screens_show_an_NPC_with_the_model_and_the_acts_of_its_row(int idx, string model, int acts)
    {
        var view = new Node("view").Add<UIPlayer3D>();
        view.ShowNPC(NPCRoleConf.Instance.Find(idx));
        PlayerObj scripted = PlayerUtils.CreatePlayerForGUIByClass(idx, null)!;
        foreach (PlayerObj figure in (PlayerObj[])[view.mPlayerObj!, scripted])
            Assert.Equal((model, acts), (figure.mModel?.sModelNameRes, figure.AnimationGroup));
    }

    [Fact]
    public void The_hit_boxes_of_a_body_and_of_its_parts_can_be_switched_off()
    {
        var obj = Spawn(20010).mPlayerObj!;
        var boxes = new List<GameColliderBox>();
        obj.Node.GetAll(boxes);
        // The box is picked by the component that owns it, since the body's own box is in the same
        // list.
        var tail = boxes.Single(box => box.mParams.compOwner is PlayerAdditionalHitBox);
        Assert.Equal(new(4, 2, 1), tail.Size); // twice its extents
        obj.SetHitBoxEnable("tail", false);
        Assert.Equal((false, true), (tail.bEnableCol, obj.mHitBox!.bEnableCol));
        // The first call named the tail and left the body's box on; the empty name reaches the
        // body's box.
        obj.SetHitBoxEnable("", false);
        Assert.False(obj.mHitBox.bEnableCol);
    }

    /// <summary>
    /// NPCType in the parameters goes first: group 99 alone gives 4, but with NPCType=2 the result
    /// is 2 and no boss. Without the parameter, group 99 or the 4 in Chief's row makes a boss. The
    /// kind also picks the limit of fury.
    /// </summary>
    [Theory]
    [InlineData(20010, 0, "", "")]
    [InlineData(20010, 99, "", "4")]
    [InlineData(20010, 99, "NPCType=2", "2")]
    [InlineData(20010, 0, "NPCType=4", "4")]
    [InlineData(20020, 0, "", "4")]
    public void An_NPC_is_a_boss_by_its_parameter_NPCType_or_else_by_its_title_or_group(
        int idx,
        int group,
        string parameters,
        string kind
    )
    {
        var obj = (NPCObj)Spawn(idx, group, placed => placed.ext_params = parameters).mPlayerObj!;
        Assert.Equal((kind, kind == "4"), (obj.mFps.GetS("NPCType"), obj.IsBoss));
        Assert.Equal(
            kind == "4" ? ClientSettings.fMaxFuryPointBoss : ClientSettings.fMaxFuryPointNPC,
            obj.mAttr!.fMaxFury
        );
    }

    /// <summary>
    /// The AI of the placement replaces fighter, but its nohitfly joins the nohitback of the row.
    /// The hitflyymod=3 among the parameters has no effect: the modifier stays 1.
    /// </summary>
    [Fact]
    public void A_placement_overrides_the_AI_of_the_row_and_adds_to_its_resistances()
    {
        var obj = (NPCObj)
            Spawn(
                20010,
                0,
                placed => (placed.ai, placed.resistance, placed.ext_params) = ("pvp", "nohitfly", "hitflyymod=3")
            ).mPlayerObj!;
        obj.NPCInitDefaultAI();
        Assert.Equal("pvp", obj.GetAIName());
        Assert.True(obj.mAttr is { bNoHitBack: true, bNoHitFly: true, fHitFlyYModifier: 1 });
    }

    [Fact]
    public void An_NPC_that_looks_like_a_hero_starts_with_his_model_and_acts_and_its_own_AI()
    {
        var rival = Spawn(20040);
        Assert.IsType<NPCPObj>(rival.mPlayerObj);
        // The AI is there without a call of NPCInitDefaultAI, unlike that of an NPCObj, which has
        // none until that call.
        Assert.Equal(
            ("1051", 105, "fighter"),
            (rival.GetRoleModelFileName(), rival.mPlayerObj!.AnimationGroup, rival.mPlayerObj.GetAIName())
        );
    }

    [Fact]
    public void An_NPC_of_the_type_sceneobj_is_a_prop_that_does_not_move()
    {
        var crate = Spawn(20050);
        Assert.Equal(
            (20050, 0f),
            (Assert.IsType<NPCSceneObj>(crate).nSceneObjIdx, Assert.IsType<SceneObj>(crate.mPlayerObj).mAttr!.MoveSpeed)
        );
    }

    [Fact]
    public void An_NPC_that_looks_like_a_hero_has_the_acts_of_its_weapon_or_of_bare_hands()
    {
        var armed = Spawn(20070).mPlayerObj!;
        // Armed begins with the class of the weapon it holds, 107, and falls back to 106, its
        // other weapon cell, once that is dropped.
        Assert.Equal((107, false), (armed.cls, armed.mWeaponDropable!.bHitDrop));
        armed.DropWeapon();
        Assert.Equal(106, armed.cls);

        var (rival, thug) = (Spawn(20040).mPlayerObj!, Spawn(20010).mPlayerObj!);
        // Rival has no weapon cells, so the end of a grab gives it the default acts of empty
        // hands. Thug does not look like a hero and must keep the class of its row.
        rival.DoGrabEnd();
        thug.DoGrabEnd();
        Assert.Equal((PlayerDef.DEFAULT_EMPTYHAND_ACT, 20010), (rival.cls, thug.cls));
    }

    /// <summary>
    /// The list and the scan for a target must agree on each class. Armed has 107 as its current
    /// cls and is still not found by it, and Thug is found by its row 20010 but not by its acts
    /// 2001.
    /// </summary>
    [Theory]
    [InlineData(105, 2)] // two NPCs look like this hero; one of them holds weapons of 106 and 107
    [InlineData(107, 0)]
    [InlineData(20010, 1)]
    [InlineData(2001, 0)]
    public void NPCs_are_found_by_the_class_of_their_role_whatever_they_hold(int cls, int count)
    {
        foreach (int idx in (int[])[20010, 20040, 20070])
            Spawn(idx).mPlayerObj!.SetTeam(2, false);
        Assert.Equal(
            (count, count > 0),
            (fight.GetNPCListByCls(cls).Count, fight.ScanOneTarget(1, default, 99, "", $"npcidx={cls}") != null)
        );
    }

    /// <summary>
    /// Entries are parted by semicolons and begin with the number of the ustate. Ustate 8 brings
    /// the effect ash, so the death effect appears only with the second entry, and for a boss not
    /// even then.
    /// </summary>
    [Theory]
    [InlineData(20010, "7,9,1,0", false)]
    [InlineData(20010, "7,9,1,0;8,9,1,0", true)]
    [InlineData(20020, "7,9,1,0;8,9,1,0", false)] // a boss
    public void A_placement_gives_an_NPC_ustates_and_triggers_and_a_ustate_may_choose_its_death_effect(
        int idx,
        string ustates,
        bool toAsh
    )
    {
        var npc = Spawn(idx, 0, placed => (placed.ustate, placed.addtrigger) = (ustates, "3,1200,1;4,1200,1"));
        // Spawn only stores the lists of the placement; this call turns them into ustates and
        // triggers, so it must come before the lookups.
        npc.InitBornUstateAndTrigger();
        var obj = npc.mPlayerObj!;
        Assert.NotNull(obj.mUstateMgr!.Find(7));
        Assert.NotNull(obj.mTriggerMgr!.FindNodeByIdxAttr(3, 1200));
        obj.SetHP(0);
        obj.OnHPZero(true);
        Assert.Equal(toAsh, obj.mDieEff.IsAlive());
    }

    /// <summary>
    /// Host differs from Thug by the 1 after its name. Spawn still returns an NPC here, but one
    /// without a living object.
    /// </summary>
    [Fact]
    public void An_NPC_of_the_lobby_does_not_appear_without_a_template() =>
        Assert.False(Spawn(20030).mPlayerObj.IsAlive());

    /// <summary>
    /// A missing model and an unknown effect cost only themselves: the object lives, and the effect
    /// leaves a warning.
    /// </summary>
    [Fact]
    public void An_NPC_appears_even_without_a_model_and_with_an_unknown_born_effect()
    {
        var shade = Spawn(20060, 0, placed => placed.borneff = "nowhere").mPlayerObj;
        Assert.True(shade.IsAlive());
        Assert.False(shade.mModel.IsAlive());
        Assert.Contains(log.Warnings, line => line.Contains("BornEff not found:nowhere"));
    }

    [Fact]
    public void A_forced_death_at_the_end_of_a_battle_overrides_an_HP_clamp_and_counts_once()
    {
        var npc = Spawn(20010);
        var obj = (NPCObj)npc.mPlayerObj!;
        obj.NPCInitDefaultAI();
        obj.mUstateMgr!.AddUstate(9, 99, 1, 1, null, null); // keeps its HP at 50 or more
        fight.mState = (int)Battle.State.run;
        obj.SetHP(0);
        // The clamp of ustate 9 turns the 0 into 50, which proves that the ordinary way cannot
        // kill this NPC.
        Assert.Equal(50, obj.GetHP());
        obj.ForceDieOnBattleEnd();
        Assert.True(obj.bAlreadyNotifyDead && obj.IsHPZero && !obj.mAI!.bAIInitOK);
        Assert.Equal((int)ePlayerState.dead, obj.GetState());
        // A step after the death gives a second report the chance to come; the list must still
        // hold the NPC just once.
        Step(0.1f, obj);
        Assert.Equal([obj], fight.Dead);
    }

    /// <summary>
    /// Built without the manager, it gets 100 HP instead of the 450 of a spawned Thug, and its role
    /// has the row's number as class. The update at the end must get along without a model.
    /// </summary>
    [Fact]
    public void A_hidden_NPC_has_attributes_but_no_model()
    {
        var role = Role(5, 1);
        var hidden = new NPCHidden(role, NPCRoleConf.Instance.Find(20010));
        hidden.Build();
        Assert.Equal(
            (100f, 20010, ""),
            (hidden.mPlayerObj!.GetHP(), hidden.mGameRole!.RoleCls, hidden.GetRoleModelFileName())
        );
        Assert.False(hidden.mPlayerObj.mModel.IsAlive());
        hidden.Update(Frame);
    }
}
