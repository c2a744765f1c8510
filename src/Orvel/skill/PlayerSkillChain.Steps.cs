namespace Orvel;

// How a slot changes its status: in the course of time, by its button, and by calls from outside.
public sealed partial class PlayerSkillChain
{
    public void SetStatus(int st) => mStatus = st;

    public void SetChainCoolDown(float f)
    {
        Status = eChainStatus.cd;
        fCoolDownRemain = fCoolDownTotal = f;
        Log("SetCD");
    }

    /// <summary>Takes this many seconds off the cool-down, if one is running.</summary>
    public void ChangeChainCoolDownBy(float f)
    {
        if (Status == eChainStatus.cd)
            fCoolDownRemain -= f;
    }

    public void ResetSkillChain()
    {
        if (CurSkill != null)
        {
            mCurStage = -1;
            fTimeEllaps = 9999;
        }
        bInputSucc = false;
        Status = eChainStatus.idle;
        fCoolDownRemain = 0;
        Log("ResetSkillChain");
    }

    /// <summary>The cool-down of a skill as the ustates change it.</summary>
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

    /// <summary>Opens the time window for the next stage again.</summary>
    public void ForceResetSkillActiveCoolDown()
    {
        if (CurSkill == null)
            return;

        Status = eChainStatus.active;
        fTimeEllaps = 0;
        Log("ForceResetSkillActiveCoolDown");
    }

    public void Update(float fDeltaTime)
    {
        if (IsEmpty)
            return;

        fMuteRemain = MathF.Max(fMuteRemain - fDeltaTime, 0);
        fTimeEllaps += fDeltaTime;
        if (Status == eChainStatus.cd)
        {
            _CoolDown(fDeltaTime);
            return;
        }
        if (CurSkill is not { skdetail: { } detail } skill)
            return;

        bool heldTooLong = detail.lasting_duration > 0 && fTimeEllaps > detail.lasting_duration;
        if (Status == eChainStatus.lasting && heldTooLong)
            ForceLastingSkillCoolDown();
        else if (Status == eChainStatus.active && fTimeEllaps > detail.stage_timeout)
            _TimeOut(skill);
    }

    void _CoolDown(float seconds)
    {
        fCoolDownRemain -= seconds;
        if (fCoolDownRemain > 0)
            return;

        Status = eChainStatus.idle;
        fCoolDownRemain = 0;
        Log("CDOK");
        mOwner?.NotifySkillCDZero(this, NextSkill);
    }

    /// <summary>Ends the chain and starts its cool-down, because the next stage was not asked for in time.</summary>
    void _TimeOut(SkillItem skill)
    {
        ResetSkillChain();
        SetChainCoolDown(CoolDownOf(skill));
        Log("TimeoutCD");
        mOwner?.NotifySkillTimeOutReset(this, skill);
        // A cool-down of zero ends at once, so that a press in this step can already begin the first stage.
        if (Status == eChainStatus.cd && fCoolDownRemain <= 0)
            _CoolDown(0);
    }

    /// <summary>
    /// Reads the button. The manager calls this once in each step, before <see cref="CheckInputSucc"/>. A press may
    /// come a little early: it then waits for the stage, even if the button is up again.
    /// </summary>
    internal void TakePress()
    {
        if (mOwner is not { } owner)
            return;

        var pl = owner.mPlayer;
        bool isNewPress = !isPressAnswered && IsJustPressed(pl);
        isPressAnswered = false;
        if (isNewPress || !IsDown(pl) || pl.mStateMgr?.GetCurActParam() != answeringAct)
            answeringAct = 0;

        // Only a new press counts here: a button that is held down may still be the one that began the current stage.
        bool waits = (isNewPress || bInputSucc) && _HearsPresses() && owner.CheckCanStartSkill(this, true, false);
        if (waits && isNewPress)
            owner.ForgetPresses(); // only the latest press counts, whatever its slot
        bInputSucc = waits;
    }

    /// <summary>
    /// Whether the button asks for the next stage, and the character could start it. During a held skill, the button
    /// has to be released for that. Otherwise it has to be pressed or held down; for an exception, see
    /// <see cref="answeringAct"/>.
    /// </summary>
    public bool CheckInputSucc(PlayerObj pl)
    {
        bool down = IsDown(pl);
        bool asks =
            Status == eChainStatus.lasting ? !down : _HearsPresses() && (bInputSucc || (down && answeringAct == 0));
        return asks && mOwner?.CheckCanStartSkill(this, true, false) == true;
    }

    /// <summary>
    /// To be called when this slot's button has made the character switch to another act. The press then no longer asks
    /// for a stage.
    /// </summary>
    /// <param name="act">The new act, or 0 if a held button only repeats the old one.</param>
    internal void AnswerPress(int act)
    {
        bInputSucc = false;
        isPressAnswered = true;
        answeringAct = act;
        if (act == 0 || mOwner is not { } owner)
            return;

        // Presses older than the latest one ask for no stage either, even if their buttons are still down.
        int latest = IsJustPressed(owner.mPlayer) ? mChainType : owner.LatestPress;
        foreach (var chain in owner.arSkillChain)
        {
            if (chain == null || chain.mChainType == latest)
                continue;

            chain.bInputSucc = false;
            chain.answeringAct = act;
        }
    }

    bool IsDown(PlayerObj pl) => pl.mInput?.AttackKeyDown(mChainType) ?? false;

    bool IsJustPressed(PlayerObj pl) => pl.mInput?.AttackKeyJustPressed(mChainType) ?? false;

    /// <summary>Whether the next stage may begin now, or so soon that a press already counts.</summary>
    bool _HearsPresses()
    {
        if (Status is eChainStatus.lasting or eChainStatus.cd or eChainStatus.inactive)
            return false;

        float early = CurSkill?.skdetail?.preinputtime ?? 0;
        return GetSkillStageFixDurRemain() <= MathF.Max(early, 0)
            && fMuteRemain <= MathF.Max(ClientSettings.fSkillMutePreInputTime, 0);
    }

    /// <summary>
    /// Begins the next stage; false if there is none. Does not check whether the skill may start, and does not notify
    /// listeners of the start: <see cref="PlayerBattleSkillMgr.SkillChainStartSkill"/> does both.
    /// </summary>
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

        isPressAnswered = IsJustPressed(owner.mPlayer);
        if (isPressAnswered)
            owner.ForgetPresses();
        if (detail.lasting_duration > 0)
        {
            Status = eChainStatus.lasting;
            Log("SetLasting");
        }
        else if (!IsLastSkillOfChain)
        {
            Status = eChainStatus.active;
            Log("Active");
        }
        else
            _CastLastStage(skill);
        owner.mPlayer.SetFaceDirToInput(0);
        owner.DoStartSkill(skill, this);
        return true;
    }

    void _CastLastStage(SkillItem skill)
    {
        nRemainCastTimes--;
        if (nRemainCastTimes < 1)
        {
            Status = eChainStatus.inactive;
            return;
        }
        SetChainCoolDown(CoolDownOf(skill));
        mOwner?.NotifySkillFinalCDBegin(this, skill);
    }
}
