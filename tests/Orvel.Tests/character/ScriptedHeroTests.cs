/*
 * Runs Lua scripts against a staged battle and checks their effect on the C# objects of the hero,
 * his weapons and his projectiles. The constructor hands configurations to the base class and
 * writes the bundles that the tests load by name. Scripts reach the battle through globals such as
 * hero and battle, and a global set by one script, such as axe, can be used by the next. Many
 * effects show only after some frames, so Frames stands between a script and its checks.
 */
namespace Orvel.Tests;

/// <summary>Calls functions of characters and weapons from Lua, as scripts do.</summary>
public sealed class ScriptedHeroTests : StagedBattle
{
    /// <summary>
    /// The value "z" of HideFromOther is not valid and is logged as an error, which SpawnAxe
    /// expects. State 200 deliberately has no clip, so that a clip shown during it can only come
    /// from the hero's act.
    /// </summary>
    const string WeaponActs = """
        <Root><WeaponAct id="106">
          <State id="100"/>
          <State id="200"/>
          <State id="230"><Anim name="wp_axespin"/><Shoot frame="2" ShootID="1"/><CamShake HideFromOther="z"/></State>
        </WeaponAct></Root>
        """;
    /// <summary>
    /// Neither speed nor gravity moves these projectiles and they last 500 frames, so one that is
    /// missing after a few frames was destroyed by the code under test.
    /// </summary>
    const string Shoots = """
        <Shoots>
          <Shoot id="1"><State id="1"><Motion type="parabfree" speed="0,0,0" gravity="0" frame="500"/></State></Shoot>
          <Shoot id="2"><State id="1"><Motion type="parabfree" speed="0,0,0" gravity="0" frame="500"/></State></Shoot>
        </Shoots>
        """;
    /// <summary>
    /// The delays are far apart: within 10 frames, which are 0.2 seconds, "rise" is over and "drop"
    /// is not.
    /// </summary>
    const string BornEffects = """
        <Root><BornEffect name="drop"><Player delay="5"/></BornEffect><BornEffect name="rise"><Player delay="0.1"/></BornEffect></Root>
        """;
    /// <summary>
    /// The axe has both kinds of parts that follow a holder: a blade that is hung under his chest,
    /// and a skinned ribbon with a chest bone of its own that has to bend with his.
    /// </summary>
    const string Axe = """
        { "name": "wpaxe", "components": [ { "type": "ClipPlayer" }, { "type": "WeaponModel" } ], "nodes": [
          { "name": "blade", "components": [ { "type": "MeshRenderer" }, { "type": "WeaponRebind", "sBindBone": "Chest" } ] },
          { "name": "ribbon", "nodes": [ { "name": "Chest" } ], "components": [
            { "type": "SkinRenderer", "RootBone": "@ribbon/Chest", "Bones": ["@ribbon/Chest"] },
            { "type": "WeaponSkinMeshRebind" } ] } ] }
        """;
    const string Rod = """
        { "name": "wprod", "components": [ { "type": "ClipPlayer" }, { "type": "WeaponModel" } ], "nodes": [ { "name": "blade" } ] }
        """;
    /// <summary>
    /// Its radius of 0.6 and its chest at a height of 2 let a test recognise that this model has
    /// replaced the first one.
    /// </summary>
    const string Giant = """
        { "name": "1052",
          "components": [ { "type": "PlayerModelInfo", "fRoleHeight": 3, "fRoleRadius": 0.6, "trSkeletonRoot": "@Bip001" } ],
          "nodes": [ { "name": "Bip001", "nodes": [
            { "name": "Chest", "pos": [0, 2, 0] },
            { "name": "Shield", "components": [ { "type": "BoxSolid" } ] } ] } ] }
        """;
    /// <summary>
    /// The blade rises by 1 in one second, so its height tells how long the clip has played: 0.2
    /// after 10 frames.
    /// </summary>
    const string Spin = """
        { "length": 1, "tracks": [ { "node": "blade", "set": "pos", "keys": [[0, 0, 0, 0], [1, 0, 1, 0]] } ] }
        """;

    public ScriptedHeroTests()
        : base(("WeaponAct", WeaponActs), ("ShootConf", Shoots), ("BornEffect", BornEffects))
    {
        WriteBundle("playerweaponaxe", ("wpaxe.node.json", Axe));
        WriteBundle("playerweaponclipsaxe", ("wp_axespin.clip.json", Spin));
        WriteBundle("playermodel1052", ("1052.node.json", Giant));
        // The hero gets some frames to settle before a test starts.
        Frames(20);
    }

    WeaponObj SpawnAxe()
    {
        var axe = (WeaponObj)Lua("axe = battle:SpawnWeaponObj('axe', 106) return axe")!;
        Assert.Contains("HideFromOther", Assert.Single(log.Errors));
        // The expected error is taken out, so that a later look at the log finds only new ones.
        log.Errors.Clear();
        return axe;
    }

    [Fact]
    public void A_picked_weapon_goes_over_to_a_new_model_and_leaves_the_hero_his_voice()
    {
        WeaponObj axe = SpawnAxe();
        Node blade = axe.mModel!.Node.Find("blade")!;
        var ribbon = axe.mModel.Node.Below<SkinRenderer>()!;
        // The weapon is bound to the bones of the old model when the change comes, so it has to be
        // bound again to those of the new one or it would go with the old.
        Script("hero:PickWeapon(axe) hero:ChangeModel('1052')");
        Frames(2);
        Node chest = hero.mModel!.FindBone("Chest")!;
        Assert.Equal((0.6f, 2), (hero.GetRadius(), chest.LocalPosition.Y));
        Assert.Equal((chest, chest, chest), (blade.Parent, ribbon.RootBone, ribbon.Bones[0]));
        // The acts are now those of the weapon, 106, but the sound of being hit remains the
        // hero's.
        Assert.Equal((106, "ouch"), (hero.cls, hero.GetBehitAudioEvent()));

        Script("hero:SetHitCollider('Shield', false)");
        Assert.False(hero.mModel.FindBone("Shield")!.Get<Solid>()!.Active);
    }

    [Fact]
    public void A_part_of_a_weapon_that_bends_with_its_holder_is_its_own_again_when_he_drops_it()
    {
        WeaponObj axe = SpawnAxe();
        var ribbon = axe.mModel!.Node.Below<SkinRenderer>()!;
        Node own = ribbon.RootBone!;
        // The second round shows that dropping restores the ribbon fully, so that it can be bound
        // again.
        for (int time = 0; time < 2; time++)
        {
            Script("hero:PickWeapon(axe)");
            // While the ribbon uses the hero's bone, its own one is switched off.
            Assert.Equal((hero.mModel!.FindBone("Chest"), false), (ribbon.Bones[0], own.Active));
            Script("hero:DropWeapon()");
            Assert.Equal((own, own, true), (ribbon.RootBone, ribbon.Bones[0], own.Active));
        }
    }

    [Fact]
    public void The_parts_of_a_picked_weapon_do_not_become_those_of_the_body()
    {
        WeaponObj axe = SpawnAxe();
        Script("hero:PickWeapon(axe) hero.mModel:RefreshParts()");
        // While the axe is held, its blade hangs below the hero's chest, where a search through
        // the body's renderers comes across it. It has to be left out, or it would be treated as a
        // part of the body.
        Renderer edge = axe.mModel!.arPart.Single(part => part.mRend is MeshRenderer).mRend;
        Assert.DoesNotContain(edge, hero.mModel!.arPart.Select(part => part.mRend));
    }

    [Fact]
    public void A_thrown_weapon_plays_its_clip_fires_bounces_off_a_wall_and_lies_still()
    {
        WeaponObj axe = SpawnAxe();
        // The near side of the wall is at X = 11.5. From X = 10 at a speed of 12 the axe needs
        // about 0.125 seconds, so it has already turned back when the checks come after 10 frames.
        Ground(new(12, 2, 0), new(1, 4, 10));
        Script(
            """
            axe:SetPos(Vector3.new(10, 1.5, 0))
            axe:SetState(WeaponDef.STATE_THROW)
            axe.mCharCtrl:AddVelocity(Vector3.new(12, 2, 0))
            """
        );
        Frames(10);
        Assert.Equal(0.2f, axe.mModel!.Node.Find("blade")!.LocalPosition.Y, 0.03f);
        // The state fires at its frame 2 and must do so only once, though several more frames have
        // passed.
        Assert.Single(fight.mShootMgr!.lstShoot);
        Assert.True(axe.mCharCtrl!.vVelocity.X < 0);
        Frames(60);
        Assert.Equal(WeaponDef.STATE_IDLE, axe.GetAction());
    }

    [Fact]
    public void A_held_weapon_plays_the_clip_of_an_act_though_its_own_state_has_none()
    {
        WriteBundle("playerweaponrod", ("wprod.node.json", Rod));
        WriteBundle("playerweaponclipsrod", ("wp_rodspin.clip.json", Spin));
        FillConfig(
            (
                "106",
                """<AnmType><Anm id="200"><SubAct AnmClip="105punch" AnmFrame="0,30" WeaponClip="wp_rodspin" TimeRange="0,30"/></Anm></AnmType>"""
            )
        );
        var rod = (WeaponObj)Lua("rod = battle:SpawnWeaponObj('rod', 106) return rod")!;
        log.Errors.Clear();
        // The second round checks that a weapon let go and held again still follows the acts of
        // its holder.
        for (int hold = 0; hold < 2; hold++)
        {
            Script("hero:SetPermanentWeapon(rod, false) hero:SetAction(200, ActOverride.Always)");
            Frames(15);
            // After 15 frames the blade should be at about 0.3. The range is wide enough for a few
            // frames of delay but leaves out a clip that has not started.
            Assert.InRange(rod.mModel!.Node.Find("blade")!.LocalPosition.Y, 0.2f, 0.5f);
            Script("rod:UnbindFromPlayer()");
        }
    }

    [Fact]
    public void A_weapon_that_drops_as_an_item_shows_its_model_without_a_glow()
    {
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow { Idx = 9, Model = "axe" },
                },
            }
        );
        var drop = Piece(
                """
                { "nodes": [ { "name": "holder" }, { "name": "glow" } ],
                  "components": [ { "type": "WeaponDropObj", "trWeaponModel": "@holder", "goEffBlue": "@glow" } ] }
                """
            )
            .Get<WeaponDropObj>()!;
        drop.nItemIdx = 9;
        // The second start must replace the model and not add another, which the child count of 1
        // shows. The step of the engine lets the old one go first.
        for (int i = 0; i < 2; i++)
        {
            drop.DoStart(0, 0);
            engine.Step(Frame);
            Assert.NotNull(drop.Node.Find("holder/wp/blade"));
            Assert.Equal((false, 1), (drop.goEffBlue!.Active, drop.trWeaponModel!.ChildCount));
        }
    }

    [Fact]
    public void A_script_that_starts_an_act_when_the_hero_is_born_is_called_once()
    {
        // The callback starts an act itself and so leaves the born act while its end is being
        // handled. If leaving it reported the birth again, the counter would go beyond 1. The
        // script has to exist before the fighter is created below.
        Lua(
            """
            born = 0
            Role105 = {new = function(owner)
              return {mt = {OnBornOK = function() born = born + 1 owner:SetAction(200, ActOverride.Always) end}}
            end}
            """
        );
        PlayerObj second = Fighter(2, Teams.Own);
        second.SetAction(ActIds.Born, ActOverride.Always);
        Frames(20);
        // Lua integers arrive as long, hence 1L.
        Assert.Equal((1L, 200), (Script("return born"), second.GetAction()));
    }

    [Fact]
    public void A_script_can_move_a_hero_by_a_tag_point_and_replace_his_shadow()
    {
        Effect("ring", """{ "name": "ring" }""");
        Script("hero:MatchPosWithBindTag(Vector3.new(5, 1.6, 6), 'Head') hero:ReplaceShadow('ring', true)");
        // The head is what is moved to the given point. It is 1.6 above the feet, so the hero
        // himself ends up on the ground at height 0.
        Assert.True(Vector3.Distance(new(5, 0, 6), hero.GetPos()) < 0.1f);
        Assert.Same(hero.mShadow!.Node, hero.goShadowEffect!.Parent);
    }

    [Fact]
    public void A_script_can_destroy_a_heros_projectiles_of_one_kind_only()
    {
        // Two projectiles of kind 1 enclose one of kind 2, so the removal must go through the
        // whole list and may not stop at the first match.
        Script(
            """
            for _, kind in ipairs({1, 2, 1}) do
              local shoot = hero:CreateShoot(kind, hero:GetPos(), Vector3.new(1, 0, 0), nil, 1)
              shoot:OnWallBounce(hero:GetPos(), 1)
            end
            hero:DestroyShootByIdx(1)
            """
        );
        // The count is taken after two frames, so that the removal has taken effect.
        Frames(2);
        Assert.Single(fight.mShootMgr!.lstShoot);
    }

    [Fact]
    public void A_script_can_change_the_way_in_which_a_hero_enters()
    {
        hero.Node.Add<PlayerBornEffect>().Init(PlayerBornEffectConfMgr.Instance.GetBornEffConf("drop"));
        Script("hero:ChangeBornEffect('rise')");
        // The new effect hides the model at once and shows it when its delay is over.
        Assert.False(hero.mModel!.Node.Active);
        Frames(10);
        Assert.Equal((true, ActIds.Born), (hero.mModel.Node.Active, hero.GetAction()));
    }

    [Theory]
    [InlineData(100, true)]
    [InlineData(200, false)]
    public void A_hero_shakes_for_a_skill_that_is_not_ready_unless_he_has_just_attacked(int actBefore, bool shakes)
    {
        // The shaker learns of the act in its Update. By the time of InvokeShake the hero stands
        // in both cases, so only what it remembers from the Update can hold back the shake.
        Script(
            $"""
            local shaker = PlayerSkillCDShakeCtrl.new(hero)
            hero:SetAction({actBefore}, ActOverride.Always)
            shaker:Update(0.1)
            hero:SetAction(ActIds.Stand, ActOverride.Always)
            shaker:InvokeShake(0.3)
            """
        );
        Assert.Equal(shakes, hero.Node.Get<PlayerShake>() != null);
    }

    [Fact]
    public void A_script_can_give_a_heros_hit_box_a_tag()
    {
        Script("hero.mHitBox:DoInit(false, 'shield', hero)");
        Assert.Equal(new() { sTag = "shield", compOwner = hero }, hero.mHitBox!.mParams);
    }

    [Fact]
    public void A_released_hero_can_leave_an_afterimage()
    {
        // The node is kept here, because it is to live on as the afterimage while the hero gives
        // up his model.
        Node figure = hero.Node;
        Script("hero.mOwner:_ReleaseAndGenGhost()");
        Frames(2);
        Assert.True(figure.IsAlive());
        Assert.Null(hero.mModel);
    }

    [Fact]
    public void Ustates_do_not_shrink_a_heros_radius_below_zero()
    {
        // The reduction is larger than the hero's own radius, so the plain sum would be negative.
        hero.mUstateMgr!.mUstateAttr.fCollideRadiusAdd = -0.5f;
        Assert.Equal(0, hero.GetRadius());
    }
}
