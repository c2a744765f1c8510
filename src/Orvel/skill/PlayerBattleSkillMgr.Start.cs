namespace Orvel;

// Whether a skill may start, and what its start does.
public sealed partial class PlayerBattleSkillMgr
{
    public void SkillChainStartSkill(PlayerSkillChain? chain)
    {
        if (CheckCanStartSkill(chain, true, true))
            SkillChainStartSkillForce(chain);
    }

    /// <summary>Whatever stands against it.</summary>
    public void SkillChainStartSkillForce(PlayerSkillChain? chain)
    {
        if (chain == null || !chain.InputTrigger() || chain.CurSkill is not { } skill)
            return;

        if (chain.mCurStage == 0)
            chain.nStartIdGen = ++nSkillStartIdGen;
        NotifySkillStart(chain, skill);
    }

    public bool CanUseChain(int id) => CheckCanStartSkill(GetChainByIndex(id), true, true);

    public bool CheckCanStartSkill(PlayerSkillChain? psc, bool bCheckAllowMode, bool bCheckCD)
    {
        if (psc?.NextSkill is not { skdetail: { } detail } skill || !mPlayer.bIsLogicActive || !_CheckSummon(detail))
            return false;
        if (bCheckAllowMode && !_CheckAllowMode(skill.GetAllowPassiveMode()))
            return false;
        if (!CheckStartSkill_Attr(psc))
            return false;
        return !bCheckCD || (psc.GetSkillStageFixDurRemain() <= 0 && psc.fCoolDownRemain <= 0 && psc.fMuteRemain <= 0);
    }

    /// <summary>Where only the own heroes can be called, the hero must be there and alive.</summary>
    static bool _CheckSummon(SkillDetailConf detail) =>
        detail.summon_cls == 0
        || Battle.Cur is not { mSceneCateAttrClient.summon_role_type: 0 } battle
        || battle.GetPlayerMajorSelfByCls(detail.summon_cls) is { IsHPZero: false };

    /// <summary>0: only when nothing befalls the character; 1: also then; 2: even when it is held; 3: only when something befalls it.</summary>
    bool _CheckAllowMode(int mode)
    {
        if (mode is < 0 or > 3)
            return true;
        if (mPlayer.mUstateMgr?.mUstateAttr is { } ustates && (ustates.bLockInputAttack || ustates.bStun))
            return false;
        if (mode != 2 && mPlayer.mGrab2?.IsBeingGrabbed() == true)
            return false;
        return mode is 1 or 2 || PlayerDef.IsPassiveState(mPlayer.GetState()) == (mode == 3);
    }

    public bool CheckStartSkill_Attr(PlayerSkillChain psc)
    {
        if (psc.NextSkill?.skdetail is not { } detail)
            return false;

        return detail.requiresp.index < 0 || mPlayer.GetSP(detail.requiresp.index) >= detail.requiresp.value;
    }

    public void DoStartSkill(SkillItem? psk, PlayerSkillChain pschain)
    {
        if (psk?.skdetail is not { } detail)
            return;

        // A slot that the skill does not name is free again.
        for (int i = 0; i < arSkillChain.Length; i++)
            arSkillChain[i]?.SetMute(pschain.mChainType, i < psk.arMute.Length ? psk.arMute[i] : 0);
        mLastSkill = psk;
        if (detail.act_id != 0 && !_PreActScript(detail.preact_script, psk, pschain))
            _StartAct(detail.act_id, psk);
        if (psk is PlayerBattleUsableItem { buitconf: { } item })
        {
            if (item.act != 0)
                _StartAct(item.act, psk);
            if (item.autoDo == 1)
                mPlayer.TriggerBattleItemLogic(item);
        }
        if (detail.costsp.index >= 0)
            mPlayer.ChangeSPBy(-detail.costsp.value, detail.costsp.index);
        if (detail.summon_cls != 0)
            Battle.Cur?.mScrObj?.CallMember("SummonSkillTrigger", ScriptUtils.GetParams2(mPlayer, psk));
    }

    /// <summary>True when the script does what the act would have done.</summary>
    bool _PreActScript(string name, SkillItem skill, PlayerSkillChain chain) =>
        name != ""
        && mPlayer.ScriptCallMember(name, ScriptUtils.GetParams2(skill, chain))
            is [not (null or false or 0L or 0.0), ..];

    void _StartAct(int act, SkillItem skill)
    {
        var pssp = PlayerStateStartParam.NewFromStateParam(act);
        pssp.skit = skill;
        mPlayer.mStateMgr?.SetState(pssp);
    }
}
