namespace Orvel;

/// <summary>Presses a skill button for the character and waits until it could press it again.</summary>
public sealed class AIAction_Skill : AIPooledAction<AIAction_Skill>
{
    const int STATE_NOTSTART = 0;
    const int STATE_STARTED = 1;
    const int STATE_END = 2;

    public int mSkillChain;
    public int nState;

    /// <summary>Above 0: only if the skill may start in the character's state.</summary>
    public int nForceDo;

    /// <summary>0 for none.</summary>
    public float fEndTime;

    public static AIAction_Skill CreateNew(int chain, int nForce, float fEndTime)
    {
        var made = Take();
        (made.mSkillChain, made.nForceDo, made.fEndTime, made.nState) = (chain, nForce, fEndTime, STATE_NOTSTART);
        return made;
    }

    public override void UpdateFirst()
    {
        nState = STATE_NOTSTART;
        if (!mPlayer.IsAlive() || mPlayer.mBattleSkills is not { } skills)
            return;

        var chain = skills.GetChainByIndex(mSkillChain);
        if (chain is not { fCoolDownRemain: <= 0 } || !skills.CheckCanStartSkill(chain, nForceDo > 0, true))
        {
            nState = STATE_END;
            return;
        }
        // First: a state change may release this action.
        nState = STATE_STARTED;
        skills.SkillChainStartSkill(chain);
    }

    public override void Update(float dt)
    {
        base.Update(dt);
        if (!mPlayer.IsAlive() || mPlayer.mBattleSkills is not { } skills)
            return;

        if (fEndTime > 0 && mfActionTimer > fEndTime)
        {
            nState = STATE_END;
            return;
        }
        mPlayer.UpdateActFreeMove();
        if (nState == STATE_STARTED && !IsBusy(skills))
            nState = STATE_END;
    }

    bool IsBusy(PlayerBattleSkillMgr skills) =>
        skills.GetChainByIndex(mSkillChain) is { } chain
        && (PlayerSkillChain.eChainStatus)chain.mStatus switch
        {
            PlayerSkillChain.eChainStatus.lasting or PlayerSkillChain.eChainStatus.cd => true,
            PlayerSkillChain.eChainStatus.inactive => false,
            _ => !skills.CheckCanStartSkill(chain, true, true),
        };

    public override bool IsEnd() => nState == STATE_END;
}
