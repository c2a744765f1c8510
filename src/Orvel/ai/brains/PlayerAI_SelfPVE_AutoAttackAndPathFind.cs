namespace Orvel;

/// <summary>
/// Fights its way through the stage, from enemy to enemy and from waypoint to waypoint. Whenever the player touches
/// the controls it gives way.
/// </summary>
public sealed class PlayerAI_SelfPVE_AutoAttackAndPathFind() : PlayerAI_SelfPVE(AIName)
{
    public enum eState
    {
        none,
        move,
        attack,
    }

    public const string AIName = "PlayerAI_SelfPVE1";

    /// <summary>The battle item that lets this AI use the combo chains, too.</summary>
    const int ComboItem = 100014;

    /// <summary>In metres. The hero walks on until the enemy is this far inside his attack radius.</summary>
    const float fAttackDistanceToPathFindDistanceAdjust = 1;
    const float Near = 20;
    const float Anywhere = 999;
    const float WalkTime = 10;

    /// <summary>Seconds before it looks again for a path that was not found: a failed search is costly.</summary>
    const float SearchAgain = 0.5f;

    public eState mState;

    bool PlayerSteers =>
        mPlayer!.mInput is PlayerInput_Self touch
        && touch.fUIInputIdleTime < ClientSettings.fInputBlockPlayerSelfAITimeDelay;

    bool SearchJustFailed =>
        mActionQueue.Head is AIAction_PathFindToNextCheckPoint { IsLost: true, mfActionTimer: < SearchAgain };

    protected override ePlayerSkillChain ChooseChain()
    {
        if (mPlayer!.mBattleSkills is not { } skills || Battle.BattleItemMgr?.FindByIdx(ComboItem) == null)
            return ePlayerSkillChain.attack;

        for (var combo = ePlayerSkillChain.combo1; combo <= ePlayerSkillChain.combo3; combo++)
            if (skills.CanUseChain((int)combo))
                return combo;
        return ePlayerSkillChain.attack;
    }

    public override void _UpdateOnInterval(float fInterval)
    {
        if (!mPlayer.IsAlive() || IsPassive)
            return;

        if (IsCasting || PlayerSteers)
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
                KeepMoving();
                break;
            case eState.attack when mActionQueue.IsEmpty():
                KeepAttacking();
                break;
        }
    }

    void KeepMoving()
    {
        if (ScanNearest(Near) is { } near)
            WalkTo(near, eState.attack);
        else if (!PlayerDef.IsMoveState(mPlayer!.GetState()) && !SearchJustFailed)
            GoToCheckPoint();
    }

    void KeepAttacking()
    {
        if (_CheckAttackOnce())
            return;

        if (ScanNearest(Anywhere) is { } far)
            WalkTo(far, eState.move);
        else
            GoToCheckPoint();
    }

    void WalkTo(PlayerObj enemy, eState next)
    {
        mState = next;
        mActionQueue.Clear();
        float range = mPlayer!.GetAttackRadius() - fAttackDistanceToPathFindDistanceAdjust;
        mActionQueue.PushAction(AIAction_MoveToPlayerPathFind.CreateNew(enemy, range, WalkTime));
    }

    void GoToCheckPoint()
    {
        mState = eState.move;
        mActionQueue.Clear();
        mActionQueue.PushAction(AIAction_PathFindToNextCheckPoint.CreateNew());
    }
}
