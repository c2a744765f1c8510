namespace Orvel;

// Whether a skill may start, and what its start does.
public sealed partial class PlayerBattleSkillMgr
{
    /// <summary>
    /// The values of <see cref="SkillDetailConf.allow_passive_mode"/>. Any other value sets no condition.
    /// </summary>
    enum AllowMode
    {
        WhenUnhurt,
        AlsoWhenHurt,
        EvenWhenGrabbed,
        OnlyWhenHurt,
    }

    /// <summary>Starts the chain's next skill, if all checks of <see cref="CheckCanStartSkill"/> allow it.</summary>
    public void SkillChainStartSkill(PlayerSkillChain? chain)
    {
        if (CheckCanStartSkill(chain, true, true))
            SkillChainStartSkillForce(chain);
    }

    /// <summary>Starts the chain's next skill without the checks of <see cref="CheckCanStartSkill"/>.</summary>
    public void SkillChainStartSkillForce(PlayerSkillChain? chain)
    {
        if (chain == null)
            return;

        bool started = chain.InputTrigger();
        if (!started || chain.CurSkill is not { } skill)
            return;

        if (chain.mCurStage == 0)
            chain.nStartIdGen = ++nSkillStartIdGen;
        NotifySkillStart(chain, skill);
    }

    /// <summary>Whether the slot's next skill could start now; false for a slot without skills.</summary>
    public bool CanUseChain(int id) => CheckCanStartSkill(GetChainByIndex(id), true, true);

    /// <summary>
    /// Whether the chain's next skill could start. The first flag adds the character's own condition (hurt, grabbed,
    /// stunned), the second the chain's waits (fixed duration, cool-down, mute).
    /// </summary>
    public bool CheckCanStartSkill(PlayerSkillChain? psc, bool bCheckAllowMode, bool bCheckCD)
    {
        if (psc?.NextSkill is not { skdetail: { } detail } skill)
            return false;
        if (!mPlayer.bIsLogicActive || !_CheckSummon(detail))
            return false;
        if (bCheckAllowMode && !_CheckAllowMode(skill.GetAllowPassiveMode()))
            return false;
        if (!CheckStartSkill_Attr(psc))
            return false;

        bool waits = psc.GetSkillStageFixDurRemain() > 0 || psc.fCoolDownRemain > 0 || psc.fMuteRemain > 0;
        return !(bCheckCD && waits);
    }

    /// <summary>
    /// Whether the hero whom the skill summons can come. Where only the user's own heroes may be summoned, he must be
    /// in the battle and alive.
    /// </summary>
    bool _CheckSummon(SkillDetailConf detail) =>
        detail.summon_cls == 0
        || mPlayer.Battle is not { mSceneCateAttrClient.summon_role_type: 0 } battle
        || battle.GetPlayerMajorSelfByCls(detail.summon_cls) is { IsHPZero: false };

    bool _CheckAllowMode(int mode)
    {
        var allowed = (AllowMode)mode;
        if (allowed is < AllowMode.WhenUnhurt or > AllowMode.OnlyWhenHurt)
            return true;

        if (mPlayer.mUstateMgr?.mUstateAttr is { bLockInputAttack: true } or { bStun: true })
            return false;

        bool grabbed = mPlayer.mGrab2?.IsBeingGrabbed() == true;
        bool hurt = PlayerDef.IsPassiveState(mPlayer.GetState());
        return allowed switch
        {
            AllowMode.EvenWhenGrabbed => true,
            AllowMode.AlsoWhenHurt => !grabbed,
            AllowMode.OnlyWhenHurt => !grabbed && hurt,
            _ => !grabbed && !hurt,
        };
    }

    /// <summary>Whether the character has the SP that the chain's next skill requires.</summary>
    public bool CheckStartSkill_Attr(PlayerSkillChain psc)
    {
        if (psc.NextSkill?.skdetail is not { } detail)
            return false;

        return detail.requiresp.index < 0 || mPlayer.GetSP(detail.requiresp.index) >= detail.requiresp.value;
    }

    /// <summary>
    /// Performs a skill for its chain: mutes, pre-act script, act, usable item, SP cost and summon, in this order. A
    /// skill without an act leaves the mutes and <see cref="mLastSkill"/> as they are, since the one before it goes on.
    /// </summary>
    public void DoStartSkill(SkillItem? psk, PlayerSkillChain pschain)
    {
        if (psk?.skdetail is not { } detail)
            return;

        var item = (psk as PlayerBattleUsableItem)?.buitconf;
        if (detail.act_id != 0 || item is { act: not 0 })
            _TakeOver(psk, pschain);
        bool skipsAct = _PreActScript(detail.preact_script, psk, pschain);
        if (detail.act_id != 0 && !skipsAct)
            _StartAct(detail.act_id, psk);
        if (item != null)
        {
            if (item.act != 0)
                _StartAct(item.act, psk);
            if (item.autoDo == 1)
                mPlayer.TriggerBattleItemLogic(item);
        }
        if (detail.costsp.index >= 0)
            mPlayer.ChangeSPBy(-detail.costsp.value, detail.costsp.index);
        if (detail.summon_cls != 0)
            mPlayer.Battle?.mScrObj?.CallMember("SummonSkillTrigger", ScriptUtils.GetParams2(mPlayer, psk));
    }

    /// <summary>
    /// Puts the skill in the place of the one before it. Slots that it does not mute lose the mute that they had.
    /// </summary>
    void _TakeOver(SkillItem skill, PlayerSkillChain source)
    {
        for (int i = 0; i < arSkillChain.Length; i++)
            arSkillChain[i]?.SetMute(source.mChainType, i < skill.arMute.Length ? skill.arMute[i] : 0);
        mLastSkill = skill;
    }

    /// <summary>
    /// Calls the member of this name in the character's script. Returns true if the script asks to skip the act.
    /// </summary>
    bool _PreActScript(string name, SkillItem skill, PlayerSkillChain chain)
    {
        if (name == "")
            return false;

        object?[]? results = mPlayer.ScriptCallMember(name, ScriptUtils.GetParams2(skill, chain));
        return results is [var answer, ..] && ScriptUtils.IsTrue(answer);
    }

    void _StartAct(int act, SkillItem skill)
    {
        var pssp = PlayerStateStartParam.NewFromStateParam(act);
        pssp.skit = skill;
        mPlayer.mStateMgr?.SetState(pssp);
    }
}
