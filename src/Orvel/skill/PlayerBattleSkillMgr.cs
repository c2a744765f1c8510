namespace Orvel;

/// <summary>The skill slots of a character: it decides what may start, starts it, and tells who wants to know.</summary>
public sealed partial class PlayerBattleSkillMgr(PlayerObj player)
{
    /// <summary>How a skill stands at this moment.</summary>
    public sealed class CurSkillStatus
    {
        public PlayerSkillChain? chain;
        public bool bDoing;
        public bool bCanInterruptByMove;
        public bool bCanDoNext;
    }

    public const int MAX_SKILL_COUNT = 9;
    const int DefaultClass = 100;
    const int FirstUsableItemSkill = 690000;

    public readonly PlayerObj mPlayer = player;
    readonly CurSkillStatus status = new();

    /// <summary>Counts the starts of chains.</summary>
    public int nSkillStartIdGen = 1;

    /// <summary>Nothing sets it yet.</summary>
    public SkillItem? mHelpAttackSkill;

    /// <summary>By slot.</summary>
    public readonly PlayerSkillChain?[] arSkillChain = new PlayerSkillChain?[(int)ePlayerSkillChain.count];
    public SkillItem? mLastSkill;

    public void BuildNonItemSkillChain()
    {
        foreach (int slot in PlayerDef.arNonSkillItemSkillChain)
            _Build(slot);
    }

    public void BuildDodgeSkillChain() => _Build((int)ePlayerSkillChain.dodge2);

    void _Build(int slot) => (arSkillChain[slot] ??= new()).Init(this, GenerateSkillItemsForChain(mPlayer, slot), slot);

    /// <summary>One skill for each index that the class has on the slot; a class without any has those of class 100.</summary>
    public List<SkillItem> GenerateSkillItemsForChain(PlayerObj plo, int chain)
    {
        var rows = SkillConfMgr.Instance.GetListByClsType(plo.cls, chain);
        if (rows.Count == 0)
            rows = SkillConfMgr.Instance.GetListByClsType(DefaultClass, chain);
        var skills = new List<SkillItem>();
        foreach (var row in rows)
            if (
                !skills.Exists(skill => skill.skdetail_base?.idx == row.idx)
                && CreateSkillItemWithPlayerObj(row.idx, plo) is { } made
            )
                skills.Add(made);
        return skills;
    }

    /// <summary>None when the character meets the terms of no row.</summary>
    public SkillItem? CreateSkillItemWithPlayerObj(int idx, PlayerObj? plo)
    {
        if (!plo.IsAlive() || SkillItem.FindSkillDetailByIdxAndRole(plo, idx) is not { } detail)
            return null;

        var skill = new SkillItem
        {
            idx = idx,
            skdetail = detail,
            skdetail_base = SkillConfMgr.Instance.GetFirstSkillDetail(idx),
        };
        skill.UpdateSkillAttrLvl(0);
        skill.RefreshMuteSkillChainList();
        return skill;
    }

    /// <summary>Without an item, or without a row for the slot, the slot stays empty.</summary>
    public PlayerSkillChain BuildUsableItemSkillChains(PlayerBattleUsableItem? uit, int chain)
    {
        var slot = arSkillChain[chain] ??= new();
        if (uit != null)
            uit.skdetail = uit.skdetail_base = SkillConfMgr.Instance.GetFirstSkillDetail(chain + FirstUsableItemSkill);
        if (uit?.skdetail != null)
        {
            uit.RefreshMuteSkillChainList();
            slot.Init(this, new[] { uit }, chain);
        }
        else
            slot.Init(this, Array.Empty<SkillItem>(), chain);
        return slot;
    }

    public void OnBattleStart()
    {
        foreach (var chain in arSkillChain)
            if (chain is { IsEmpty: false })
                NotifySkillChainBattleStart(chain, chain.FirstSkill);
    }

    /// <summary>Slots run at the pace of the character; the one whose skill is being played also at the pace of its act.</summary>
    public void Update(float deltatime)
    {
        if (!mPlayer.bIsLogicActive)
            return;

        for (int i = 0; i < arSkillChain.Length; i++)
        {
            if (arSkillChain[i] is not { IsEmpty: false } chain)
                continue;

            float dt = mPlayer.mActTiming?.fTimeDeltaOutput ?? deltatime;
            if (
                mLastSkill?.SkillType == i
                && PlayerDef.IsAttackState(mPlayer.GetState())
                && mPlayer.GetTimeLine() is { } timeline
            )
                dt *= timeline.GetActConfTimeScale();
            chain.Update(dt);
            if (chain.CheckInputSucc(mPlayer))
                SkillChainStartSkill(chain);
        }
    }

    /// <summary>Who is knocked about loses its held skill, and nothing is muted any longer.</summary>
    public void OnPlayerBeHit(PlayerHitResult result)
    {
        if (!PlayerDef.IsPassiveState(PlayerDef.StateParamToState(result.nDestStateParam)))
            return;

        foreach (var chain in arSkillChain)
        {
            chain?.ClearMute();
            if (chain?.mStatus == (int)PlayerSkillChain.eChainStatus.lasting)
                chain.ForceLastingSkillCoolDown();
        }
    }

    // Neither changes anything.
    public void OnPlayerHitOther(PlayerHitResult result) { }

    public void OnPlayerStateChange(int st_new, int stp) { }

    public PlayerSkillChain? GetChainByIndex(int id) => (uint)id < (uint)arSkillChain.Length ? arSkillChain[id] : null;

    public PlayerSkillChain? GetChainBySkill(SkillItem? skill)
    {
        if (skill == null)
            return null;

        foreach (var chain in arSkillChain)
            if (chain != null && chain.lstSkills.Contains(skill))
                return chain;
        return null;
    }

    public SkillItem? GetSkill(int idx)
    {
        foreach (var chain in arSkillChain)
            if (chain?.GetSkill(idx) is { } skill)
                return skill;
        return null;
    }

    public SkillItem? GetLastSkill() => mLastSkill;

    public int ChainLength(int id) => GetChainByIndex(id)?.ChainLength ?? 0;

    public float ChainCD(int id) => GetChainByIndex(id)?.fCoolDownRemain ?? 0;

    public bool IsLastSkillInChain(int id, int idx) => GetChainByIndex(id)?.ChainLength == idx + 1;

    /// <summary>The next question changes the answer.</summary>
    public CurSkillStatus? QueryCurStatus(SkillItem skill)
    {
        if (GetChainBySkill(skill) is not { } chain || mPlayer.mStateMgr is not { mCurState: not null } states)
            return null;

        bool doing = states.GetCurActParam() == skill.skdetail?.act_id;
        (status.chain, status.bDoing, status.bCanInterruptByMove, status.bCanDoNext) = (
            chain,
            doing,
            !doing || states.mStateMgrBattleAttr.freemove,
            chain.fCoolDownRemain <= 0
        );
        return status;
    }

    /// <summary>All that waits for the running skills waits that much longer.</summary>
    public void AppendCDForCurSkill(float fTime)
    {
        foreach (var chain in arSkillChain)
            if (chain?.CurSkill != null)
                chain.RevertTimeEllapsBy(fTime);
    }

    /// <summary>Ready at the next step, which tells of it.</summary>
    public void RenewSkillChain(int chain_index)
    {
        if (GetChainByIndex(chain_index) is not { } chain)
            return;

        chain.ResetSkillChain();
        chain.SetChainCoolDown(0);
        chain.ClearMute();
    }

    public void SetMuteAll(float fMute, int nSrcChain)
    {
        for (int i = 0; i < arSkillChain.Length; i++)
            if (i != nSrcChain)
                arSkillChain[i]?.SetMute(nSrcChain, fMute);
    }
}
