namespace Orvel.Tests;

/// <summary>The AIs that fight for the player, and the ways they find.</summary>
public class AutoBattleTests : Fight
{
    readonly PlayerObj hero;

    /// <summary>Its attack skill plays act 200.</summary>
    public AutoBattleTests()
        : base(
            (
                "SkillDetail",
                "idx\n105011\t105\t1\tjab\t0\t0\t0\t0\t\t\t\t200\t1\t1\t1\t\t\t\t0\t0\t0.3\t0.34\t0.9\t0.1\t0"
            ),
            ("SkillAttr", "idx\n105\t1\tjab\t1")
        )
    {
        fight.mPlayerManager = new(fight);
        var player = fight.mPlayerManager.SpawnPlayerMajor(Role(1), fight)!;
        player.Build();
        hero = player.mPlayerObj!;
        hero.SetTeam(1, false);
        Step(0.5f, hero);
    }

    PlayerObj Foe(Vector3 at)
    {
        var npc = fight.mPlayerManager!.SpawnPlayerMajor(Role(50 + fight.mPlayerManager.Count), fight)!;
        npc.vInitPos = at;
        npc.Build();
        npc.mPlayerObj!.SetTeam(2, false);
        return npc.mPlayerObj;
    }

    [Fact]
    public void It_attacks_whoever_comes_near_but_never_walks_and_yields_to_the_joystick()
    {
        var foe = Foe(new(6, 0, 0));
        hero.StartAI("PlayerAI_SelfPVE2");
        Step(0.5f, hero);
        Assert.Equal((100, 0f), (hero.GetAction(), hero.mInput!.mfDirXOuter));
        foe.SetPos(hero.GetPos() + new Vector3(2, 0, 0));
        fight.mUIBattle!.mJs5!.mTouch1!.bPressing = true;
        Step(0.5f, hero);
        Assert.Equal(100, hero.GetAction());
        fight.mUIBattle.mJs5.mTouch1.bPressing = false;
        Step(0.1f, hero);
        Assert.Equal(200, hero.GetAction());
    }

    [Fact]
    public void The_other_one_walks_to_enemies_and_waits_after_each_touch()
    {
        var foe = Foe(new(7, 0, 2));
        var section = new Node("section") { Position = default }.Add<SceneSectionZoneRect>();
        section.fRegionExtendX = 12;
        section.fRegionExtendZ = 8;
        var sections = new Node("sections").Add<SceneSections>();
        sections.lstSections.Add(section);
        fight.mGameScene!.mSections = sections;
        fight.mPathFinder = new(fight);

        hero.StartAI("PlayerAI_SelfPVE1");
        ((PlayerInput_Self)hero.mInput!).fUIInputIdleTime = 0;
        Step(0.3f, hero);
        Assert.True(hero.GetPos().X < 0.1f && hero.mAI!.mActionQueue.IsEmpty());
        bool struck = false;
        for (int i = 0; i < 200 && !struck; i++)
        {
            Step(Frame, hero);
            struck = hero.GetAction() == 200;
        }
        Assert.True(struck);
        Assert.InRange(Vector3.Distance(hero.GetPos(), foe.GetPos()), 0.5f, 2.6f);
    }

    [Fact]
    public void Without_enemies_it_runs_from_waypoint_to_waypoint()
    {
        var section = new Node("section").Add<SceneSectionZoneRect>();
        section.fRegionExtendX = 20;
        section.fRegionExtendZ = 8;
        var sections = new Node("sections").Add<SceneSections>();
        sections.lstSections.Add(section);
        fight.mGameScene!.mSections = sections;
        fight.mPathFinder = new(fight);
        fight.mGameScene.mWayPtMgr.Init([
            .. new[] { 5f, 12f }.Select(x => new Node("way") { Position = new(x, 0, 0) }.Add<SceneWayPoint>()),
        ]);
        hero.StartAI("PlayerAI_SelfPVE1");
        Step(1.5f, hero);
        Assert.Equal((int)ePlayerState.movefast, hero.GetState());
        Step(3, hero);
        Assert.Equal(12, hero.GetPos().X, 1.2f);
        Assert.Equal(1, fight.nLastWayPointClosed);
    }
}
