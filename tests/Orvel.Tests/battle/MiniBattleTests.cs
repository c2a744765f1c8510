/*
 * Runs preview battles beside the fight or the lobby and checks that projectiles, effects and
 * script hooks keep to the battle they belong to. Preview creates the instance and Somebody puts a
 * character into whichever battle is passed in. The tests then step the engine and call OnUpdate
 * on the battles by hand. A preview is given up with MiniBattle.ReleaseInstance, which two of the
 * tests go on from to see what is left behind.
 */
namespace Orvel.Tests;

/// <summary>A preview battle is a battle of its own, whatever else is going on around it.</summary>
public sealed class MiniBattleTests() : FightState(("HitPro", Hits), ("ShootConf", Shoots))
{
    const string Hits =
        """<Root><HitProList><HitPro id="1"><Damage Attack="1"/><HitProc type="Default" DestState="30"/></HitPro></HitProList></Root>""";

    /// <summary>Flies along z, and hits whoever is in its way.</summary>
    const string Shoots = """
        <Root><Shoot id="1"><State id="1"><Motion type="line"><pt f="0"/><pt pos="0,0,10" f="100"/></Motion>
          <AttackBox TimeRange="0,100"><Box HitPro="1" Min="-1,-1,-1" Max="1,1,1"/></AttackBox></State></Shoot></Root>
        """;

    static MiniBattle Preview()
    {
        var preview = MiniBattle.CreateInstance();
        preview.GameModeInit();
        return preview;
    }

    PlayerObj Somebody(Battle battle, long id, int team, Vector3 at)
    {
        var player = battle.mPlayerManager!.SpawnPlayerMajor(Role(id), battle)!;
        player.vInitPos = at;
        // The position is set before Build, while team and dodge come after it, when mPlayerObj
        // can be used.
        player.Build();
        player.SetTeam(team);
        player.mPlayerObj!.mAttr!.mBattleAttr.dodge = -1;
        return player.mPlayerObj;
    }

    [Theory]
    [InlineData("in a battle")]
    [InlineData("in the lobby")]
    [InlineData("in the lobby, after it was the current mode itself")]
    public void The_projectiles_of_a_preview_hit_only_characters_of_that_preview(string where)
    {
        Enter();
        // Stands where the preview's victim will stand, so a projectile that looked into the wrong
        // battle would hit him.
        var bystander = Somebody(fight, 9, 2, new(0, 0, 5));
        // The third case contains both words: the preview is the current mode first and is then
        // replaced by the lobby.
        if (where.Contains("itself"))
            GameContext.curGameMode = Preview();
        if (where.Contains("lobby"))
            GameContext.curGameMode = mode;

        // The second round shows that a preview made after a release works like the first one.
        for (int use = 0; use < 2; use++)
        {
            var preview = Preview();
            var archer = Somebody(preview, 1, 1, default);
            var victim = Somebody(preview, 2, 2, new(0, 0, 5));
            // The projectile flies 10 units along z in 100 frames, so it passes the victim at z =
            // 5 about halfway.
            Assert.NotNull(archer.CreateShoot(1, new(0, 1, 0), Vector3.UnitZ, null, 1));
            for (int i = 0; i < 100; i++)
            {
                engine.Step(Frame);
                preview.OnUpdate();
            }
            Assert.True(victim.GetHPR() < 1);
            Assert.Equal((archer, 1), (victim.mTargetMgr!.GetLastAttacker(), bystander.GetHPR()));
            // The attack boxes of acts are in the preview's collision, too.
            Assert.All(
                archer.mAttBoxMgr!.arAttBox,
                box => Assert.Same(box, preview.mAttackCollision!.FindRigidBody(box.nInstanceID))
            );
            MiniBattle.ReleaseInstance();
        }
    }

    [Theory]
    [InlineData("in a battle")]
    [InlineData("in the lobby")]
    [InlineData("as the current mode")]
    public void The_effects_of_a_preview_run_at_the_usual_speed(string where)
    {
        // The life span of 9 outlasts the one second that is measured.
        Effect("glow", """{ "name": "glow", "components": [ { "type": "EfObj", "fLifeSpan": 9 } ] }""");
        Enter();
        if (where == "in the lobby")
        {
            GameContext.curGameMode = new Lobby(null);
            GameContext.curGameMode.mGameScene!.mDirty = false;
            GameContext.curGameMode._EnsurePubEffectRoot();
        }
        var preview = Preview();
        if (where == "as the current mode")
            GameContext.curGameMode = preview;

        var glow = preview.SpawnPubEffect("glow", default, 0)!.Get<EfObj>()!;
        for (int i = 0; i < 50; i++)
        {
            engine.Step(0.02f);
            GameContext.curGameMode!.OnUpdate();
            // When the preview is the current mode it has been updated just above; a second update
            // would make its time run twice.
            if (GameContext.curGameMode != preview)
                preview.OnUpdate();
        }
        // 50 frames of 0.02 are one second. An effect driven by two battles at once would show
        // about 2.
        Assert.Equal(1, glow.fTimeEllaps, 0.05f);
    }

    [Fact]
    public void The_scripts_of_a_preview_hear_only_of_characters_that_come_into_it()
    {
        Enter();
        Told();
        Somebody(fight, 1, 1, default);
        // Keeps the hooks that one character causes, as the measure for the others.
        string once = Told();
        Assert.Contains("OnPlayerMajorBuild", once);

        var preview = Preview();
        var guest = Somebody(preview, 2, 1, default).mOwner;
        // A character of the preview causes the same hooks once, not a second time through the
        // fight's scripts.
        Assert.Equal(once, Told());
        MiniBattle.ReleaseInstance();
        // His preview is gone, so building him again must not reach the scripts of the fight that
        // still runs.
        guest.Build();
        Assert.Equal("", Told());
        Somebody(fight, 3, 1, default);
        Assert.Equal(once, Told());
    }

    [Theory]
    [InlineData("a guest of the roster")]
    [InlineData("a hero of his own")]
    [InlineData("one who left and is built again")]
    [InlineData("a hidden NPC")]
    public void A_character_that_scripts_make_without_a_mode_is_in_the_current_battle(string who)
    {
        Enter();
        var archer = Somebody(fight, 1, 1, default);
        // The last case covers both the hero of his own and the one who is built again; neither is
        // given a battle.
        Player guest = who switch
        {
            "a guest of the roster" => fight.mPlayerManager!.SpawnPlayerMajor(Role(2), null)!,
            "a hidden NPC" => new NPCHidden(Role(2), new()),
            _ => new PlayerMajor(Role(2), null),
        };
        // Built and released once here, so that the Build below is his second.
        if (who.Contains("again"))
        {
            guest.Build();
            guest.Release(true);
        }
        guest.vInitPos = new(0, 0, 5);
        guest.Build();
        // Starts at a height of 90, far above everybody. What counts is that a projectile is made
        // at all, which shows that he has a battle to shoot in.
        Assert.NotNull(guest.mPlayerObj!.CreateShoot(1, new(0, 90, 0), Vector3.UnitZ, null, 1));
        if (guest is NPCHidden)
            return;

        // Puts him on another team than the archer, whose shot along z then has to find him at z =
        // 5.
        guest.SetTeam(2);
        guest.mPlayerObj.mAttr!.mBattleAttr.dodge = -1;
        archer.CreateShoot(1, new(0, 1, 0), Vector3.UnitZ, null, 1);
        for (int i = 0; i < 100; i++)
        {
            engine.Step(Frame);
            fight.OnUpdate();
        }
        Assert.True(guest.mPlayerObj.GetHPR() < 1);
    }
}
