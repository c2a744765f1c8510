/*
 * Lets the self-play AIs and the table's "fighter" AI control a hero of team 1 against foes of
 * team 2, and checks when they strike, walk or wait. The base class supplies the skill tables, and
 * the constructor adds a battle item. Tests that need walking call Sections first, for ground and
 * a path finder, and then WayPoints if there is a route, before StartAI lets the AI decide. Step
 * or StepUntil then runs the hero, while the foes stand without an AI.
 */
namespace Orvel.Tests;

/// <summary>The AIs that fight for the player, and the ways they find.</summary>
public class AutoBattleTests : Fight
{
    readonly PlayerObj hero;

    public AutoBattleTests()
        : base([.. SkillTexts, ("BattleItemBase", "idx\n100014\t1\tcombos")]) => hero = Duellist(1);

    /// <summary>
    /// Duellist steps the engine for half a second while it builds the character, so each foe made
    /// also lets time pass.
    /// </summary>
    PlayerObj Foe(Vector3 at) => Duellist(2, at);

    /// <summary>
    /// The order of the arguments is the order of the route, and nLastWayPointClosed counts along
    /// it from zero.
    /// </summary>
    void WayPoints(params float[] xs) =>
        fight.mGameScene!.mWayPtMgr.Init([
            .. xs.Select(x => new Node("way") { Position = new(x, 0, 0) }.Add<SceneWayPoint>()),
        ]);

    [Fact]
    public void The_attacking_AI_strikes_whoever_comes_near_but_never_walks_and_yields_to_the_joystick()
    {
        var foe = Foe(new(6, 0, 0));
        hero.StartAI("PlayerAI_SelfPVE2");
        Step(0.5f, hero);
        Assert.Equal((100, 0f), (hero.GetAction(), hero.mInput!.mfDirXOuter));
        foe.SetPos(hero.GetPos() + new Vector3(2, 0, 0));
        // The foe is now within reach, so the pressed joystick alone keeps the hero in act 100.
        // Once it is released he strikes within 0.1 s.
        fight.mUIBattle!.mJs5!.mTouch1!.bPressing = true;
        Step(0.5f, hero);
        Assert.Equal(100, hero.GetAction());
        fight.mUIBattle.mJs5.mTouch1.bPressing = false;
        Step(0.1f, hero);
        Assert.Equal(200, hero.GetAction());
    }

    [Theory]
    [InlineData("PlayerAI_SelfPVE1", 210, false)]
    [InlineData("PlayerAI_SelfPVE1", 290, true)]
    [InlineData("PlayerAI_SelfPVE2", 210, false)]
    [InlineData("PlayerAI_SelfPVE2", 290, true)]
    public void A_skill_holds_the_next_attack_back_but_a_defence_does_not(string ai, int act, bool queues)
    {
        Foe(new(2, 0, 0));
        hero.StartAI(ai);
        ((PlayerInput_Self)hero.mInput!).fUIInputIdleTime = 9;
        // The act is forced, and the AI is then asked once with no step between. Act 210 must
        // leave the queue empty and act 290 must fill it, while the act itself goes on in both
        // cases.
        hero.SetAction(act, ActOverride.Always);
        hero.mAI!._UpdateOnInterval(Frame);
        Assert.Equal((act, queues), (hero.GetAction(), !hero.mAI.mActionQueue.IsEmpty()));
    }

    [Fact]
    public void The_walking_AI_goes_to_enemies_and_waits_after_each_touch()
    {
        var foe = Foe(new(7, 0, 2));
        Sections(12);

        hero.StartAI("PlayerAI_SelfPVE1");
        ((PlayerInput_Self)hero.mInput!).fUIInputIdleTime = 0;
        // The idle time was just set to 0, as after a touch, so for 0.3 s the hero neither moves
        // nor queues anything.
        Step(0.3f, hero);
        Assert.InRange(hero.GetPos().X, -0.1f, 0.1f);
        Assert.True(hero.mAI!.mActionQueue.IsEmpty());
        bool struck = false;
        // The act is polled after each frame, since a longer step could pass over the blow and the
        // distance at which it began.
        for (int i = 0; i < 200 && !struck; i++)
        {
            Step(Frame, hero);
            struck = hero.GetAction() == 200;
        }
        Assert.True(struck);
        Assert.InRange(Vector3.Distance(hero.GetPos(), foe.GetPos()), 0.5f, 2.6f);
    }

    [Fact]
    public void Without_enemies_the_walking_AI_runs_from_waypoint_to_waypoint()
    {
        Sections(20);
        WayPoints(5, 12);
        hero.StartAI("PlayerAI_SelfPVE1");
        Step(1.5f, hero);
        Assert.Equal((int)ePlayerState.movefast, hero.GetState());
        Step(3, hero);
        Assert.Equal(12, hero.GetPos().X, 1.2f);
        // Index 1 is the second waypoint, at x = 12.
        Assert.Equal(1, fight.nLastWayPointClosed);
    }

    [Fact]
    public void A_dropped_walk_goes_on_at_once_but_a_path_that_was_not_found_waits()
    {
        Sections(20);
        WayPoints(15);
        hero.StartAI("PlayerAI_SelfPVE1");
        StepUntil(() => hero.GetState() == (int)ePlayerState.movefast, hero);
        // The walk is dropped while its path finder still works, so the hero must be moving again
        // within 0.06 s.
        hero.mAI!.Clear();
        hero.SetAction(ActIds.Stand, ActOverride.Always);
        Step(0.06f, hero);
        Assert.NotEqual(0, hero.mInput!.mfDirXOuter);

        fight.mPathFinder = null;
        hero.mAI.Clear();
        Step(0.4f, hero);
        // With no path to be had, a timed action heads the queue, so the AI is waiting and not
        // asking again at each update.
        Assert.InRange(hero.mAI.mActionQueue.Head!.mfActionTimer, 0.25f, 0.4f);
    }

    [Fact]
    public void Without_a_path_to_the_next_waypoint_the_hero_stays_at_the_last()
    {
        Sections(20);
        WayPoints(5, 12);
        hero.StartAI("PlayerAI_SelfPVE1");
        // The first path must be found before the path finder goes. The hero then finishes that
        // walk, to x = 5, and stands there.
        StepUntil(() => hero.GetState() == (int)ePlayerState.movefast, hero);
        fight.mPathFinder = null;
        Step(3, hero);
        Assert.InRange(hero.GetPos().X, 3.8f, 5.5f);
        Assert.Equal(100, hero.GetAction());
    }

    [Theory]
    [InlineData("PlayerAI_SelfPVE1")]
    [InlineData("PlayerAI_SelfPVE2")]
    [InlineData("fighter")]
    public void No_AI_strikes_an_enemy_who_has_changed_sides(string ai)
    {
        var foe = Foe(new(1.5f, 0, 0));
        hero.StartAI(ai);
        StepUntil(() => PlayerDef.IsAttackState(hero.GetState()), hero);
        foe.SetTeam(hero.GetTeam(), false);
        // A blow already begun may run out; the check starts after it. It looks at each step, so
        // that even a short attack would be caught.
        StepUntil(() => !PlayerDef.IsAttackState(hero.GetState()), hero);
        for (int i = 0; i < 250; i++)
        {
            Step(Frame, hero);
            Assert.False(PlayerDef.IsAttackState(hero.GetState()), $"step {i}");
        }
    }

    [Fact]
    public void A_script_can_have_all_its_targets_change_sides()
    {
        PlayerObj[] foes = [Foe(new(1, 0, 0)), Foe(new(2, 0, 0)), Foe(new(3, 0, 0))];
        var targets = hero.mTargetMgr!;
        targets.SetTarget(foes);
        // The bound is the number of foes and not targets.Count. Changing sides must not shift the
        // later targets, or one of them would be skipped.
        for (int i = 0; i < foes.Length; i++)
            targets.At(i)?.SetTeam(hero.GetTeam(), false);
        Assert.All(foes, foe => Assert.Equal(hero.GetTeam(), foe.GetTeam()));
        // GetTarget already refuses the new allies; ValidateTarget then leaves the list empty.
        Assert.Null(targets.GetTarget());
        targets.ValidateTarget(0);
        Assert.Equal(0, targets.Count);
    }

    [Fact]
    public void With_its_battle_item_the_walking_AI_uses_the_first_combo_that_is_ready()
    {
        Foe(new(1, 0, 0));
        new Node("framework").Add<EngineFramework>().Active = false;
        Battle.BattleItemMgr!.AddBattleItem(BattleItemConfigMgr.Instance.FindByIdx(100014)!, 1, null);
        // With combo1 cooling down for 5 s, the next combo has to be chosen, and its act is 220.
        hero.mBattleSkills!.GetChainByIndex((int)ePlayerSkillChain.combo1)!.SetChainCoolDown(5);
        hero.StartAI("PlayerAI_SelfPVE1");
        StepUntil(() => PlayerDef.IsAttackState(hero.GetState()), hero);
        Assert.Equal(220, hero.GetAction());
    }
}
