namespace Orvel;

/// <summary>
/// Starts the next skill of a slot, and waits until the slot could be used again. If the character lacks the SP for
/// that, it only waits for the end of the act.
/// </summary>
public sealed class AIAction_Skill : AIPooledAction<AIAction_Skill>
{
    const int STATE_NOTSTART = 0;
    const int STATE_STARTED = 1;
    const int STATE_END = 2;

    public int mSkillChain;
    public int nState;

    /// <summary>
    /// What happens if the character's state forbids the skill, such as being hurt. Above 0, the action ends at once.
    /// Otherwise, it waits until the state allows the skill, and ends without starting it.
    /// </summary>
    public int nForceDo;

    /// <summary>Seconds after which it stops waiting; 0 for no limit.</summary>
    public float fEndTime;

    public static AIAction_Skill CreateNew(int chain, int nForce, float fEndTime)
    {
        var made = Take();
        made.mSkillChain = chain;
        made.nForceDo = nForce;
        made.fEndTime = fEndTime;
        made.nState = STATE_NOTSTART;
        return made;
    }

    public override void UpdateFirst()
    {
        nState = STATE_END;
        if (!mPlayer.IsAlive() || mPlayer.mBattleSkills is not { } skills)
            return;

        var chain = skills.GetChainByIndex(mSkillChain);
        if (chain is not { fCoolDownRemain: <= 0 } || !skills.CheckCanStartSkill(chain, nForceDo > 0, true))
            return;

        // Set before the skill starts: its change of state may release this action.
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
        if (mOwner is { MayAct: true })
            mPlayer.UpdateActFreeMove();
        if (nState == STATE_STARTED && !IsBusy(skills))
            nState = STATE_END;
    }

    bool IsBusy(PlayerBattleSkillMgr skills) =>
        skills.GetChainByIndex(mSkillChain) is { } chain
        && (PlayerSkillChain.eChainStatus)chain.mStatus switch
        {
            PlayerSkillChain.eChainStatus.lasting => true,
            PlayerSkillChain.eChainStatus.inactive => false,
            _ when !skills.CheckStartSkill_Attr(chain) => PlayerDef.IsAttackState(mPlayer!.GetState()),
            PlayerSkillChain.eChainStatus.cd => true,
            _ => !skills.CheckCanStartSkill(chain, true, true),
        };

    public override bool IsEnd() => nState == STATE_END;
}
