namespace Orvel;

// How a slot goes from one status to the next: by time, by the button, and by others.
public sealed partial class PlayerSkillChain
{
    public void SetStatus(int st) => mStatus = st;

    public void SetChainCoolDown(float f)
    {
        mStatus = Cooling;
        fCoolDownRemain = fCoolDownTotal = f;
        Log("SetCD");
    }

    /// <summary>Takes that much off a running cool-down.</summary>
    public void ChangeChainCoolDownBy(float f)
    {
        if (mStatus == Cooling)
            fCoolDownRemain -= f;
    }

    public void ResetSkillChain()
    {
        if (CurSkill != null)
        {
            mCurStage = -1;
            fTimeEllaps = 9999;
            bInputSucc = false;
        }
        mStatus = Idle;
        fCoolDownRemain = 0;
        Log("ResetSkillChain");
    }

    /// <summary>The cool-down of a skill as the unit states change it.</summary>
    float CoolDownOf(SkillItem skill) =>
        (skill.skdetail?.cd_timeout ?? 0) * (1 + (mOwner?.mPlayer.mUstateMgr?.GetSkillChainCDRAdd(mChainType) ?? 0));

    public void ForceLastingSkillCoolDown()
    {
        if (CurSkill is { } skill)
            ForceLastingSkillCoolDownWithParams(CoolDownOf(skill), true);
    }

    public void ForceLastingSkillCoolDownWithParams(float cd, bool bNotify)
    {
        SetChainCoolDown(cd);
        Log("_ForceLastingSkillCoolDownWithParams");
        mOwner?.NotifySkillFinalCDBegin(this, CurSkill);
        if (bNotify)
            mOwner?.NotifySkillLastingDone(this, CurSkill);
    }

    /// <summary>The window for the next stage opens again.</summary>
    public void ForceResetSkillActiveCoolDown()
    {
        if (CurSkill == null)
            return;

        mStatus = Active;
        fTimeEllaps = 0;
        Log("ForceResetSkillActiveCoolDown");
    }

    public void Update(float fDeltaTime)
    {
        if (IsEmpty)
            return;

        fMuteRemain = MathF.Max(fMuteRemain - fDeltaTime, 0);
        fTimeEllaps += fDeltaTime;
        switch (mStatus)
        {
            case Cooling:
                fCoolDownRemain -= fDeltaTime;
                if (fCoolDownRemain > 0)
                    return;
                mStatus = Idle;
                fCoolDownRemain = 0;
                Log("CDOK");
                mOwner?.NotifySkillCDZero(this, NextSkill);
                return;
            case Lasting
                when CurSkill?.skdetail is { lasting_duration: > 0 } held && fTimeEllaps > held.lasting_duration:
                ForceLastingSkillCoolDown();
                return;
            case Active when CurSkill is { skdetail: { } detail } late && fTimeEllaps > detail.stage_timeout:
                ResetSkillChain();
                SetChainCoolDown(CoolDownOf(late));
                Log("TimeoutCD");
                mOwner?.NotifySkillTimeOutReset(this, late);
                return;
        }
    }

    /// <summary>Whether the button asks for the next stage: by a press, or by letting go of a held skill. It may ask a little early.</summary>
    public bool CheckInputSucc(PlayerObj pl)
    {
        if (mOwner?.CheckCanStartSkill(this, true, false) != true)
            return false;

        bool down = pl.mInput?.AttackKeyDown(mChainType) ?? false;
        if (mStatus == Lasting)
            return !down;
        if (!down || mStatus is Cooling or Inactive)
            return false;
        if (GetSkillStageFixDurRemain() is > 0 and var wait)
            return wait <= CurSkill!.skdetail!.preinputtime;
        return fMuteRemain <= 0 || fMuteRemain <= ClientSettings.fSkillMutePreInputTime;
    }

    /// <summary>Begins the next stage. False when there is none.</summary>
    public bool InputTrigger()
    {
        int stage = NextSkillStage;
        if (stage < 0)
            return false;

        bInputSucc = false;
        mCurStage = stage;
        fTimeEllaps = 0;
        if (CurSkill is not { skdetail: { } detail } skill || mOwner is not { } owner)
            return true;

        if (detail.lasting_duration > 0)
        {
            mStatus = Lasting;
            Log("SetLasting");
        }
        else if (!IsLastSkillOfChain)
        {
            mStatus = Active;
            Log("Active");
        }
        else if (--nRemainCastTimes < 1)
            mStatus = Inactive;
        else
        {
            SetChainCoolDown(CoolDownOf(skill));
            owner.NotifySkillFinalCDBegin(this, skill);
        }
        owner.mPlayer.SetFaceDirToInput(0);
        owner.DoStartSkill(skill, this);
        return true;
    }
}
