namespace Orvel;

/// <summary>Fights its way through the stage, from enemy to enemy and from waypoint to waypoint. Whenever the player touches the controls it gives way.</summary>
public sealed class PlayerAI_SelfPVE_AutoAttackAndPathFind : PlayerAI_SelfPVE
{
    public enum eState
    {
        none,
        move,
        attack,
    }

    const int ComboItem = 100014;

    /// <summary>Comes that much closer than it has to.</summary>
    const float fAttackDistanceToPathFindDistanceAdjust = 1;
    const float Near = 20;
    const float Anywhere = 999;
    const float WalkTime = 10;

    /// <summary>A way that was not found is not there a moment later either.</summary>
    const float SearchAgain = 0.5f;

    public eState mState;
    float lastSearch;

    public override void _OnAwake() => sAIName = "PlayerAI_SelfPVE1";

    public override void StartAI()
    {
        base.StartAI();
        lastSearch = -SearchAgain;
    }

    /// <summary>With its item it performs combos, too.</summary>
    protected override ePlayerSkillChain ChooseChain()
    {
        if (mPlayer!.mBattleSkills is { } skills && Battle.BattleItemMgr?.FindByIdx(ComboItem) != null)
            for (var combo = ePlayerSkillChain.combo1; combo <= ePlayerSkillChain.combo3; combo++)
                if (skills.CanUseChain((int)combo))
                    return combo;
        return ePlayerSkillChain.attack;
    }

    public override void _UpdateOnInterval(float fInterval)
    {
        if (!mPlayer.IsAlive() || IsPassive)
            return;

        if (
            IsCasting
            || (
                mPlayer.mInput is PlayerInput_Self touch
                && touch.fUIInputIdleTime < ClientSettings.fInputBlockPlayerSelfAITimeDelay
            )
        )
        {
            mActionQueue.Clear();
            return;
        }
        switch (mState)
        {
            case eState.none:
                if (!_CheckAttackOnce())
                    GoToCheckPoint();
                break;
            case eState.move:
                if (ScanNearest(Near) is { } near)
                    WalkTo(near, eState.attack);
                else if (!PlayerDef.IsMoveState(mPlayer.GetState()) && fTimeEllaps - lastSearch >= SearchAgain)
                    GoToCheckPoint();
                break;
            case eState.attack when mActionQueue.IsEmpty() && !_CheckAttackOnce():
                if (ScanNearest(Anywhere) is { } far)
                    WalkTo(far, eState.move);
                else
                    GoToCheckPoint();
                break;
        }
    }

    void WalkTo(PlayerObj enemy, eState next)
    {
        mState = next;
        mActionQueue.Clear();
        mActionQueue.PushAction(
            AIAction_MoveToPlayerPathFind.CreateNew(
                enemy,
                mPlayer!.GetAttackRadius() - fAttackDistanceToPathFindDistanceAdjust,
                WalkTime
            )
        );
    }

    void GoToCheckPoint()
    {
        mState = eState.move;
        lastSearch = fTimeEllaps;
        mActionQueue.Clear();
        mActionQueue.PushAction(AIAction_PathFindToNextCheckPoint.CreateNew());
    }
}
