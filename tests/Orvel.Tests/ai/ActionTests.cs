/*
 * Drives an AI's action queue by hand and checks both the order of its decisions and what the hero
 * does. The constructor attaches a Listed AI to a fresh hero, and Listed writes the states it is
 * asked for, and its interval ticks, into Heard. Queue tests push actions, let an engine frame
 * pass and call ForceUpdate, because queued states do not run in the frame of their push. Tests of
 * movement and acts use Step instead, which updates the hero and the engine together.
 */
using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>The queue of an AI, and what its actions have the character do.</summary>
public class ActionTests : Fight
{
    /// <summary>
    /// Two state names act back on the queue from inside the call: "again" empties it and pushes
    /// "new", and "now" updates it recursively. Other names are merely recorded.
    /// </summary>
    sealed class Listed : PlayerAI
    {
        public readonly List<string> Heard = [];

        public override bool CallAIState(string sFunc)
        {
            Heard.Add(sFunc);
            if (sFunc == "again")
            {
                mActionQueue.Clear();
                PushActionState("new");
            }
            if (sFunc == "now")
                ForceUpdate();
            return true;
        }

        public override void _UpdateOnInterval(float fInterval) => Heard.Add("tick");
    }

    readonly PlayerObj hero;
    readonly Listed ai;

    public ActionTests()
    {
        hero = Hero();
        ai = hero.Node.Add<Listed>();
        // The component is added directly and not through StartAI, so the flag is set here.
        ai.bAIInitOK = true;
        hero.mAI = ai;
    }

    /// <summary>
    /// The engine moves on by one Frame whatever dt is; dt reaches the AI alone.
    /// </summary>
    void Tick(float dt = Frame)
    {
        engine.Step(Frame);
        ai.DoUpdate(dt);
    }

    [Fact]
    public void An_AI_is_asked_at_intervals_and_when_it_has_nothing_to_do()
    {
        for (int i = 0; i < 7; i++)
            Tick(0.1f);
        // "Idle" is heard when the queue is empty. Two in a row show that it does not depend on
        // the interval tick.
        Assert.Equal(["tick", "Idle", "tick", "Idle", "Idle", "tick"], ai.Heard);
        ai.Heard.Clear();
        // Neither an update of zero length nor a long one under mHoldBattleLogic may reach the AI.
        Tick(0);
        fight.mHoldBattleLogic = true;
        Tick(1);
        Assert.Empty(ai.Heard);
    }

    [Fact]
    public void Actions_that_take_no_time_run_in_one_step_but_not_in_the_frame_in_which_they_were_pushed()
    {
        ai.PushActionWait(0);
        ai.PushActionState("a");
        ai.PushActionState("b");
        ai.ForceUpdate();
        Assert.Empty(ai.Heard);
        // One engine frame is enough to release the queue; the single update after it then runs
        // the zero wait and both states.
        engine.Step(Frame);
        ai.ForceUpdate();
        Assert.Equal(["a", "b"], ai.Heard);
        Assert.True(ai.mActionQueue.IsEmpty());
    }

    [Fact]
    public void A_decision_may_replace_the_queue_that_called_it()
    {
        ai.PushActionState("again");
        ai.PushActionState("never");
        engine.Step(Frame);
        ai.ForceUpdate();
        // "new" was pushed during this frame, so it needs another engine step before it can run.
        // "never" went with the cleared queue.
        engine.Step(Frame);
        ai.ForceUpdate();
        Assert.Equal(["again", "new"], ai.Heard);
    }

    [Fact]
    public void A_decision_may_step_the_queue_that_called_it()
    {
        ai.PushActionState("now");
        ai.PushActionState("a");
        ai.PushActionWait(0.3f);
        ai.PushActionState("b");
        engine.Step(Frame);
        ai.ForceUpdate();
        // The nested update and the outer one together run "a" just once.
        Assert.Equal(["now", "a"], ai.Heard);
        // No engine step comes between these calls, so the 0.3 s wait runs down through the
        // updates themselves.
        ai.ForceUpdate();
        ai.ForceUpdate();
        ai.ForceUpdate();
        Assert.Equal(["now", "a", "b"], ai.Heard);
    }

    [Fact]
    public void A_walk_stops_the_character_at_its_goal_when_its_time_is_up_and_when_its_AI_is_released()
    {
        ai.PushActionMove(2, 1, 10, null);
        Step(3, hero);
        Assert.True(Vector2.Distance(new(2, 1), new(hero.GetPos().X, hero.GetPos().Z)) < 0.4f);
        Assert.Equal(0, hero.mInput!.mfDirXOuter);

        ai.PushActionMove(50, 0, 0.5f, "NoBounds=1");
        // The walk may last 0.5 s: after 0.4 s the hero still moves, and after 0.8 s the input is
        // back at zero and the action gone.
        Step(0.4f, hero);
        Assert.NotEqual(0, hero.mInput.mfDirXOuter);
        Step(0.4f, hero);
        Assert.Equal((0f, true), (hero.mInput.mfDirXOuter, ai.mActionQueue.IsEmpty()));

        ai.PushActionMove(50, 0, 9, null);
        Step(0.2f, hero);
        // Release comes in mid-walk and must reset the input, or the hero would keep running with
        // no AI to stop him.
        ai.Release();
        Assert.Equal(0, hero.mInput.mfDirXOuter);
    }

    [Fact]
    public void Following_a_target_waits_while_the_character_is_busy()
    {
        var target = Enemy(at: new(6, 0, 0));
        ai.PushActionFollowMove(target, 1, 10);
        Step(0.2f, hero);
        // The act interrupts the walk. The follow action has to stay queued meanwhile and then
        // bring the hero to about 1 metre from the target.
        Assert.True(hero.SetAction(200, 0));
        Step(0.3f, hero);
        Assert.False(ai.mActionQueue.IsEmpty());
        Step(3, hero);
        Assert.InRange(Vector3.Distance(hero.GetPos(), target.GetPos()), 0.5f, 1.1f);
        // Without a target the queue is empty straight after the push, before an update.
        ai.PushActionFollowMove(null, 1, 1);
        Assert.True(ai.mActionQueue.IsEmpty());
    }

    [Fact]
    public void Circling_a_target_keeps_its_distance()
    {
        var target = Enemy(at: new(6, 0, 0));
        ai.PushActionFollowMove(target, 1, 10);
        Step(3, hero);
        // The hero stands about 1 metre from the target by now, so he has to back away to reach
        // the ring.
        ai.PushActionFollowMoveCircle(target, -5, -3, 0.8f, 10);
        Step(4, hero);
        Assert.Equal(target.GetPos().X - 4, hero.GetPos().X, 0.4f); // halfway between -5 and -3
    }

    [Fact]
    public void An_attack_lasts_as_long_as_its_act()
    {
        ai.PushActionAttack(200, 0);
        Step(0.1f, hero);
        Assert.Equal(200, hero.GetAction());
        Step(0.3f, hero);
        Assert.False(ai.mActionQueue.IsEmpty());
        Step(0.4f, hero);
        Assert.True(ai.mActionQueue.IsEmpty());
    }

    [Fact]
    public void Only_a_forced_attack_starts_while_the_character_is_hurt()
    {
        hero.SetAction(300, 2);
        ai.PushActionAttack(200, 0);
        ai.ForceUpdate();
        Assert.Equal(300, hero.GetAction());
        // The refused attack would otherwise stay ahead of the forced one. No engine step follows
        // either push, so the forced attack starts in the frame of its push.
        ai.mActionQueue.Clear();
        ai.PushActionAttackForce(200, 0);
        ai.ForceUpdate();
        Assert.Equal(200, hero.GetAction());
    }

    [Fact]
    public void A_skill_action_of_a_character_without_skills_does_not_block_the_queue()
    {
        hero.mBattleSkills = null;
        Script("a.mAI:PushActionSkillWTime(1, 0.5) a.mAI:PushActionState('next')", hero);
        // This is far shorter than the 0.5 s given to the skill, so "next" is heard only if the
        // skill action is dropped and not waited out.
        Step(0.06f, hero);
        Assert.Contains("next", ai.Heard);
    }

    [Fact]
    public void A_skill_action_that_has_spent_the_SP_waits_only_for_the_end_of_its_act()
    {
        const int ultimate = (int)ePlayerSkillChain.ultra;
        SkillDetailSPDef fire = new() { value = 10 };
        SkillDetailConf detail = new()
        {
            act_id = 200,
            requiresp = fire,
            costsp = fire,
            cd_timeout = 9,
        };
        PlayerSkillChain chain = hero.mBattleSkills!.arSkillChain[ultimate] = new();
        chain.Init(hero.mBattleSkills, new[] { new SkillItem { skdetail = detail } }, ultimate);
        // The SP cover exactly one use. Once act 200 has begun, neither the SP nor the 9 s
        // cooldown would allow the skill again, yet the action must hold "next" back until the act
        // ends.
        hero.SetSP(fire.value, fire.index);
        ai.PushActionSkill(ultimate);
        ai.PushActionState("next");
        Step(0.4f, hero);
        Assert.Equal(200, hero.GetAction());
        Assert.DoesNotContain("next", ai.Heard);
        Step(0.4f, hero);
        Assert.Contains("next", ai.Heard);
    }

    [Fact]
    public void A_script_can_have_an_AI_look_for_a_target_and_walk_to_a_marked_place()
    {
        var enemy = Duellist(2, new(3, 0, 0));
        hero.SetTeam(1, false);
        // The place lies on the far side from the enemy, so ending at x = -2 shows that the walk
        // follows the script's point and not the new target.
        new Node("guide") { Position = new(-2, 0, 0) }
            .Add<AIGuide>()
            .sTag = "post";
        Script(
            """
            local post = AIGuide.FindByTag('post'):GetPos()
            a.mAI.mActionQueue:PushAction(AIAction_ScanTarget.CreateNew(5))
            a.mAI:PushActionMove(post.x, post.z, 5)
            """,
            hero
        );
        Step(2, hero);
        Assert.Same(enemy, hero.mTargetMgr!.GetTarget());
        Assert.Equal(-2, hero.GetPos().X, 0.4f);
    }

    [Fact]
    public void Used_actions_are_reused_so_that_pushing_allocates_nothing()
    {
        var target = Enemy(at: new(6, 0, 0));
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 50; i++)
                {
                    ai.PushActionFollowMoveCircle(target, 2, 3, 1, 1);
                    ai.PushActionFollowMove(target, 1, 1);
                    ai.PushActionMove(1, 1, 1, null);
                    ai.PushActionAttack(200, 1);
                    ai.PushActionWait(1);
                    // Updating before Clear means that the queue is emptied after its head had a
                    // chance to start, so reuse has to cover more than untouched actions.
                    ai.ForceUpdate();
                    ai.mActionQueue.Clear();
                }
            })
        );
    }
}
