namespace Orvel;

/// <summary>
/// The skill slots of a character, each a <see cref="PlayerSkillChain"/>: builds and steps them, decides what may
/// start, starts it, and notifies listeners and the character's script.
/// </summary>
public sealed partial class PlayerBattleSkillMgr(PlayerObj player)
{
    /// <summary>The answer of <see cref="QueryCurStatus"/>.</summary>
    public sealed class CurSkillStatus
    {
        /// <summary>The chain that holds the skill.</summary>
        public PlayerSkillChain? chain;

        /// <summary>The character plays the skill's act.</summary>
        public bool bDoing;

        /// <summary>Whether the character plays another act, or can be steered during the skill's act.</summary>
        public bool bCanInterruptByMove;

        /// <summary>The chain has no cool-down left.</summary>
        public bool bCanDoNext;
    }

    public const int MAX_SKILL_COUNT = 9;

    /// <summary>The role class whose skills fill the slots for which a class has none of its own.</summary>
    const int DefaultClass = 100;

    /// <summary>
    /// This plus the slot is the index of the skill row that gives a usable item its waits and mutes.
    /// </summary>
    const int FirstUsableItemSkill = 690000;

    public readonly PlayerObj mPlayer = player;

    /// <summary>Counts the starts of first stages; see <see cref="PlayerSkillChain.nStartIdGen"/>.</summary>
    public int nSkillStartIdGen = 1;

    /// <summary>A place for scripts to keep an assist skill; the client neither sets nor reads it.</summary>
    public SkillItem? mHelpAttackSkill;

    /// <summary>By <see cref="ePlayerSkillChain"/>; null until skills are first built for the slot.</summary>
    public readonly PlayerSkillChain?[] arSkillChain = new PlayerSkillChain?[(int)ePlayerSkillChain.count];

    /// <summary>
    /// The skill with an act that started last, even if it is long over. The hits, projectiles and ustates of the
    /// character's acts are credited to it.
    /// </summary>
    public SkillItem? mLastSkill;

    /// <summary>The slot whose button was pressed last; 0 for none.</summary>
    internal int LatestPress { get; private set; }

    /// <summary>
    /// Builds the skills of attack, combos, dodge and ultra from scratch, which also clears their cool-downs.
    /// </summary>
    public void BuildNonItemSkillChain()
    {
        foreach (int slot in PlayerDef.arNonSkillItemSkillChain)
        {
            _Build(slot);
            arSkillChain[slot]!.GetUIBattleSkillBtn()?.RefreshIconStatus();
        }
    }

    /// <summary>
    /// Chooses the variants of the skills in the slots of <see cref="BuildNonItemSkillChain"/> again, for a character
    /// whose levels have changed. The chains keep their state.
    /// </summary>
    internal void RefreshSkillVariants()
    {
        foreach (int slot in PlayerDef.arNonSkillItemSkillChain)
        {
            if (arSkillChain[slot] is not { } chain)
                continue;

            foreach (var skill in chain.lstSkills)
                skill?.RefreshBattleAttr(mPlayer);
            chain.GetUIBattleSkillBtn()?.RefreshIconStatus();
        }
    }

    public void BuildDodgeSkillChain() => _Build((int)ePlayerSkillChain.dodge2);

    void _Build(int slot) => _ChainAt(slot).Init(this, GenerateSkillItemsForChain(mPlayer, slot), slot);

    /// <summary>A slot keeps its chain through every rebuild, since buttons and scripts hold on to it.</summary>
    PlayerSkillChain _ChainAt(int slot) => arSkillChain[slot] ??= new();

    /// <summary>
    /// Makes one skill for each index that the table lists for the slot and the character's role class, or else for
    /// <see cref="DefaultClass"/>. Skills without a variant for the character are skipped.
    /// </summary>
    public List<SkillItem> GenerateSkillItemsForChain(PlayerObj plo, int chain)
    {
        var rows = SkillConfMgr.Instance.GetListByClsType(plo.mOwner.RoleCls, chain);
        if (rows.Count == 0)
            rows = SkillConfMgr.Instance.GetListByClsType(DefaultClass, chain);
        var skills = new List<SkillItem>();
        foreach (var row in rows)
        {
            bool isVariant = skills.Exists(skill => skill.idx == row.idx);
            if (!isVariant && CreateSkillItemWithPlayerObj(row.idx, plo) is { } made)
                skills.Add(made);
        }
        return skills;
    }

    /// <summary>
    /// Makes the skill of this index, in the strongest variant that fits the character. Null if no variant fits.
    /// </summary>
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

    /// <summary>
    /// Puts a usable item into the slot. If the item is null, or the table has no skill row for the slot, the slot
    /// becomes empty.
    /// </summary>
    public PlayerSkillChain BuildUsableItemSkillChains(PlayerBattleUsableItem? uit, int chain)
    {
        var slot = _ChainAt(chain);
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

    /// <summary>Calls "OnSkillBattleStart_" for the first skill of every slot.</summary>
    public void OnBattleStart()
    {
        foreach (var chain in arSkillChain)
            if (chain is { IsEmpty: false })
                NotifySkillChainBattleStart(chain, chain.FirstSkill);
    }

    /// <summary>
    /// Steps the chains and starts what the buttons ask for. Chains run on the character's own time. The chain whose
    /// skill is being played also follows the speed of its act.
    /// </summary>
    public void Update(float deltatime)
    {
        if (!mPlayer.bIsLogicActive)
            return;

        for (int i = 0; i < arSkillChain.Length; i++)
        {
            if (mPlayer.mInput?.AttackKeyJustPressed(i) == true)
                LatestPress = i;
            if (arSkillChain[i] is not { IsEmpty: false } chain)
                continue;

            float dt = mPlayer.mActTiming?.fTimeDeltaOutput ?? deltatime;
            bool isPlaying = mLastSkill?.SkillType == i && PlayerDef.IsAttackState(mPlayer.GetState());
            if (isPlaying && mPlayer.GetTimeLine() is { } timeline)
                dt *= timeline.GetActConfTimeScale();
            chain.Update(dt);
            chain.TakePress();
            if (chain.CheckInputSucc(mPlayer))
                SkillChainStartSkill(chain);
        }
    }

    /// <summary>Forgets the early presses that wait for the next stage of their chain.</summary>
    internal void ForgetPresses()
    {
        foreach (var chain in arSkillChain)
            if (chain != null)
                chain.bInputSucc = false;
    }

    /// <summary>
    /// If the hit interrupts the character: ends its held skill and all mutes, and forgets early presses.
    /// </summary>
    public void OnPlayerBeHit(PlayerHitResult result)
    {
        if (!PlayerDef.IsPassiveState(PlayerDef.StateParamToState(result.nDestStateParam)))
            return;

        ForgetPresses();
        foreach (var chain in arSkillChain)
        {
            chain?.ClearMute();
            if (chain?.Status == PlayerSkillChain.eChainStatus.lasting)
                chain.ForceLastingSkillCoolDown();
        }
    }

    /// <summary>Does nothing.</summary>
    public void OnPlayerHitOther(PlayerHitResult result) { }

    /// <summary>Does nothing.</summary>
    public void OnPlayerStateChange(int st_new, int stp) { }

    public PlayerSkillChain? GetChainByIndex(int id) => (uint)id < (uint)arSkillChain.Length ? arSkillChain[id] : null;

    /// <summary>The chain that holds this very object; null for a copy.</summary>
    public PlayerSkillChain? GetChainBySkill(SkillItem? skill)
    {
        if (skill == null)
            return null;

        foreach (var chain in arSkillChain)
            if (chain != null && chain.lstSkills.Contains(skill))
                return chain;
        return null;
    }

    /// <summary>The skill of that index, from the first slot that has it.</summary>
    public SkillItem? GetSkill(int idx)
    {
        foreach (var chain in arSkillChain)
            if (chain?.GetSkill(idx) is { } skill)
                return skill;
        return null;
    }

    public SkillItem? GetLastSkill() => mLastSkill;

    public int ChainLength(int id) => GetChainByIndex(id)?.ChainLength ?? 0;

    /// <summary>Seconds of cool-down that the slot has left.</summary>
    public float ChainCD(int id) => GetChainByIndex(id)?.fCoolDownRemain ?? 0;

    /// <summary>Whether the slot's last stage has this position, counted from 0.</summary>
    public bool IsLastSkillInChain(int id, int idx) => GetChainByIndex(id)?.ChainLength == idx + 1;

    /// <summary>
    /// Whether the character performs the skill, and what it could do next. Null if no chain holds the skill, or if the
    /// character has no state.
    /// </summary>
    public CurSkillStatus? QueryCurStatus(SkillItem skill)
    {
        if (GetChainBySkill(skill) is not { } chain || mPlayer.mStateMgr is not { mCurState: not null } states)
            return null;

        bool doing = states.GetCurActParam() == skill.skdetail?.act_id;
        return new()
        {
            chain = chain,
            bDoing = doing,
            bCanInterruptByMove = !doing || states.mStateMgrBattleAttr.freemove,
            bCanDoNext = chain.fCoolDownRemain <= 0,
        };
    }

    /// <summary>
    /// Turns the clock of each chain's current stage back by this many seconds, at most to 0, so that the next stage
    /// and the time-out come later.
    /// </summary>
    public void AppendCDForCurSkill(float fTime)
    {
        foreach (var chain in arSkillChain)
            if (chain?.CurSkill != null)
                chain.RevertTimeEllapsBy(fTime);
    }

    /// <summary>Makes a slot ready. Its next step ends the cool-down and notifies the listeners.</summary>
    public void RenewSkillChain(int chain_index)
    {
        if (GetChainByIndex(chain_index) is not { } chain)
            return;

        chain.ResetSkillChain();
        chain.SetChainCoolDown(0);
        chain.ClearMute();
    }

    /// <summary>
    /// Mutes every slot except the given one for this many seconds. The mutes end earlier when the character is hurt or
    /// starts another skill that has an act.
    /// </summary>
    public void SetMuteAll(float fMute, int nSrcChain)
    {
        for (int i = 0; i < arSkillChain.Length; i++)
            if (i != nSrcChain)
                arSkillChain[i]?.SetMute(nSrcChain, fMute);
    }
}
