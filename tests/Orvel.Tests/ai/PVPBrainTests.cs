namespace Orvel.Tests;

public class PVPBrainTests : Fight
{
    [Fact]
    public void Danger_ends_at_the_edge_of_a_skill_and_doubles_near_its_owner()
    {
        var hero = Hero();
        var skill = new SkillItem { skdetail = new() { act_id = 200 } };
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
        Assert.Equal(
            [0, 0, 1.5f, 1.5f, 3, 3],
            [At(3, 0, 0), At(0, 0, 2), At(-2.9f, 99, 0), At(1, 0, 0), At(0.9f, 0, 0), At(0, 0, -1.9f)]
        );
    }

    [Fact]
    public void It_moves_only_while_it_may_decide()
    {
        var hero = Hero(at: new(5, 0, 0));
        var rival = Enemy("pvp", hero);
        var brain = Assert.IsType<PlayerAIBrain_PVP>(rival.mAI);
        Assert.True(brain.bAIInitOK);
        bool Moves()
        {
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
        Assert.True(Moves());
        brain.Release();
        Assert.False(Moves());
    }
}
