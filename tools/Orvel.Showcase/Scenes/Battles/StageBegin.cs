using Vorn;

namespace Orvel.Showcase;

/// <summary>Begins the stage once the client is set up, and has an AI steer the hero.</summary>
sealed class StageBegin : Component
{
    protected override void OnFirstStep()
    {
        Node.Persist();
        StageScene.Begin();
    }

    protected override void OnStep()
    {
        if (Battle.Cur is not { IsRunning: true } battle)
            return;

        if (battle.GetSelfPlayer() is { mAI: null, IsHPZero: false } hero && hero.IsAlive())
            hero.StartAI(PlayerAI_SelfPVE_AutoAttackAndPathFind.AIName);
    }
}
