/*
 * Tests the brain of a rival that fights like a player, and the skill ranges and danger values it
 * judges by. The first tests put two duellists on the field and step the rival until it reaches an
 * expected action or state. The others ask for skill reach from Lua, compute danger at chosen
 * points, and update the brain by hand to see when it leaves the steering alone.
 */
namespace Orvel.Tests;

public class PVPBrainTests : Fight
{
    /// <summary>
    /// The second blow reaches farther than the first. The two skills reach only targets that are very near.
    /// </summary>
    const string Reaches =
        "skill\n105011\t\t105\t0,2\t1\t1\n105012\t\t105\t0,3\t1\t1\n105021\t\t105\t0,0.5\t1\t2\n105031\t\t105\t0,0.5\t1\t1";

    public PVPBrainTests()
        : base([.. SkillTexts, ("SkillRange", Reaches)]) => Sections(20);

    /// <summary>
    /// The cast throws for any other brain, so the rival must have been started with "pvp" before.
    /// </summary>
    static PlayerAIBrain_PVP.eAIState StateOf(PlayerObj rival) => ((PlayerAIBrain_PVP)rival.mAI!).State;

    [Fact]
    public void A_rival_closes_in_strikes_a_combo_and_follows_a_hero_who_gets_away()
    {
        var hero = Duellist(1, new(8, 0, 0));
        var rival = Duellist(2);
        rival.StartAI("pvp");
        StepUntil(() => rival.GetAction() == 200, rival);
        Assert.InRange(hero.GetPos().X - rival.GetPos().X, 0.5f, 2);
        StepUntil(() => rival.GetAction() == 201, rival);

        // Puts the hero on the other side in the middle of the combo. The check for X below -4
        // leaves out blows that are still struck near the old place.
        hero.SetPos(new(-8, 0, 2));
        StepUntil(() => StateOf(rival) == PlayerAIBrain_PVP.eAIState.moveattack, rival);
        StepUntil(() => PlayerDef.IsAttackState(rival.GetState()) && rival.GetPos().X < -4, rival);
    }

    [Fact]
    public void A_rival_turns_away_and_escapes_from_a_skill_that_reaches_it()
    {
        var hero = Duellist(1, new(1.5f, 0, 0));
        var rival = Duellist(2);
        // The hero's attack has to be running before the rival's AI starts, so that its first
        // decision already meets a skill that reaches it.
        hero.InvokeSkillChain((int)ePlayerSkillChain.attack, false);
        hero.OnUpdateLogic(Frame);
        rival.StartAI("pvp");
        StepUntil(() => PlayerDef.IsAttackState(rival.GetState()), rival);
        Assert.Equal((220, PlayerAIBrain_PVP.eAIState.counterattack), (rival.GetAction(), StateOf(rival)));
        // The hero stands at positive X, which is a face of 90, so -90 is straight away from him.
        Assert.InRange(PlayerDef.DeltaFaceAbs(rival.GetFace(), -90), 0, 1);
    }

    [Fact]
    public void Scripts_ask_how_far_a_skill_reaches()
    {
        const string skill = "a.mBattleSkills:GetSkill(105012)";
        var (hero, near) = (Duellist(1), Duellist(2, new(2.5f, 0, 0)));
        // Skill 105012 reaches from 0 to 3, so the target at 2.5 can be hit. It would be too far
        // for 105011, which ends at 2.
        Assert.Equal(3.0, Script($"return AIUtil.GetSkillBounds({skill}).x", hero));
        Assert.Equal(true, Script($"return AIUtil.CanHitBySkill(a, b, {skill})", hero, near));
    }

    [Fact]
    public void Danger_ends_at_the_edge_of_a_skill_and_doubles_near_its_owner()
    {
        var hero = Hero();
        var skill = new SkillItem { skdetail = new() { act_id = 200 } };
        // Goes to the front of the list, ahead of any range already loaded for act 200.
        PlayerStateRangeMgr.Instance.lstRange.Insert(
            0,
            new(hero.mStateMgr!.ActType, 200)
            {
                fInnerX = 1,
                fRx = 3,
                fRz = 2,
                fWeight = 1.5f,
            }
        );
        float At(float x, float y, float z)
        {
            Assert.True(
                StateInfluenceQuery.Instance.CalcResultForSkill(new(x, y, z), hero, skill, true, out var result)
            );
            return result.fDanger;
        }
        // Points exactly on the edges, X 3 or Z 2, count as outside. Inside, the danger is the
        // weight of 1.5, and it doubles to 3 where X is less than 1 from the owner, even at Z
        // -1.9. The point at height 99 shows that Y plays no part.
        Assert.Equal(
            [0, 0, 1.5f, 1.5f, 3, 3],
            [At(3, 0, 0), At(0, 0, 2), At(-2.9f, 99, 0), At(1, 0, 0), At(0.9f, 0, 0), At(0, 0, -1.9f)]
        );
    }

    [Fact]
    public void A_rival_moves_only_while_its_AI_may_decide()
    {
        var hero = Hero(at: new(5, 0, 0));
        var rival = Enemy("pvp", hero);
        var brain = Assert.IsType<PlayerAIBrain_PVP>(rival.mAI);
        Assert.True(brain.bAIInitOK);
        bool Moves()
        {
            // The direction (0.3, 0.4) has length 0.5 and is stored as (0.6, 0.8). If X is still
            // 0.6 after five updates, the brain has not steered.
            rival.mInput!.SteerTo(new(0.3f, 0.4f));
            for (int i = 0; i < 5; i++)
                brain.DoUpdate(Frame);
            return rival.mInput.mfDirXOuter != 0.6f;
        }
        fight.mHoldBattleLogic = true;
        Assert.False(Moves());
        fight.mHoldBattleLogic = false;
        rival.mUstateMgr!.mUstateAttr.bStun = true;
        Assert.False(Moves());
        rival.mUstateMgr.mUstateAttr.bStun = false;
        // Both hindrances are gone here, so this is the proof that the brain would have moved.
        // Only then does standing still after Release mean anything.
        Assert.True(Moves());
        brain.Release();
        Assert.False(Moves());
    }
}
