namespace Orvel;

/// <summary>
/// What a run offers its player to choose from, and the texts of battle items. Nothing here takes random numbers from
/// the battle's stream.
/// </summary>
public static partial class BattleItemUtils
{
    /// <summary>An offer, in the order in which it is shown.</summary>
    public sealed class RandomizedNewBufResult
    {
        /// <summary>The gains were set by a table or a script, and not picked by weight.</summary>
        public bool bIsFixedBuf;
        public readonly List<BattleGain> lstBuf = [];

        /// <summary>The numbers of <see cref="BattleGain.mutex"/> that a random offer has used up.</summary>
        public readonly List<int> lstMutex = [];

        /// <summary>The index of the gain to recommend; -1 for none.</summary>
        public int nRecommandIndex = -1;

        public int Count => lstBuf.Count;

        public BattleGain? At(int i) => (uint)i < (uint)lstBuf.Count ? lstBuf[i] : null;

        public void Add(BattleGain gain) => lstBuf.Add(gain);

        public int CountBattleGain(int idx) => lstBuf.Count(gain => gain.idx == idx);

        public void CalculateRecommandIdx()
        {
            nRecommandIndex = -1;
            for (int i = 0, best = 0; i < lstBuf.Count; i++)
                if (lstBuf[i].recommand > best)
                {
                    nRecommandIndex = i;
                    best = lstBuf[i].recommand;
                }
        }

        /// <summary>Picks the index of a gain at random by weight; -1 if the offer is empty.</summary>
        public int RandomOneItemIndex() => _RandomByWeight(lstBuf);
    }

    /// <summary>Picks an index at random by weight; -1 for an empty list.</summary>
    static int _RandomByWeight(List<BattleGain> gains)
    {
        float total = 0;
        float sum = 0;
        foreach (var gain in gains)
            total += gain.groupitem?.weight ?? 0;
        float r = total * Rng.Value;
        for (int i = 0; i < gains.Count; i++)
        {
            sum += gains[i].groupitem?.weight ?? 0;
            if (sum >= r)
                return i;
        }
        return gains.Count - 1;
    }

    /// <summary>The group of "BattleGainGroup" from which a run picks its offers.</summary>
    const int DefaultGroup = 1;

    static BattleChapterRun? Run => GameContext.mClient?.mChapterRun;

    /// <summary>0 outside a chapter.</summary>
    static int CurChapter => Run?.mChapConf?.chconf.idx ?? 0;

    /// <summary>What the run offers now: its fixed choices if it has any, else a random pick.</summary>
    public static RandomizedNewBufResult CalcRandomBufsFromChapRun(
        PlayerBattleItemMgr bitemmgr,
        PlayerObj? plo,
        int count
    )
    {
        if (Run is not { } run)
            return new();
        if (FixedChoicesOf(run) is { } choices)
            return CalcFixChooseBufList(bitemmgr, plo, count, choices, null);

        return CalcRandomBufList(bitemmgr, plo, count, DefaultGroup, null);
    }

    /// <summary>
    /// The fixed choices for the last battle level that the player has completed. He gets them only in the newest
    /// chapter in which he has passed a stage.
    /// </summary>
    static BattleGainFixChooseConfigGroup? FixedChoicesOf(BattleChapterRun run)
    {
        if (run.mChapConf?.chconf is not { } chapter || chapter.idx != run.GetLastOpenChapterIdx(chapter.cate))
            return null;

        int levelLeft = (run.mBattleSave?.NBattleLvl ?? 0) - 1;
        return BattleGainConfigMgr.Instance.FindFixChooseByChapAndLvl(chapter.idx, levelLeft);
    }

    static bool CanBeGained(BattleGain gain, int alreadyOffered = 0) =>
        gain.IsValid() && GetBattleGainCurNum(gain) + alreadyOffered < GetBattleGainMaxNum(gain);

    /// <summary>
    /// Up to this many of the group's choices, in random order. With the option "CheckCondition=1", only those whose
    /// conditions are met.
    /// </summary>
    public static RandomizedNewBufResult CalcFixChooseBufList(
        PlayerBattleItemMgr? bitemmgr,
        PlayerObj? plo,
        int count,
        BattleGainFixChooseConfigGroup fixgroup,
        FunctionParamSet? fps
    )
    {
        var offer = new RandomizedNewBufResult { bIsFixedBuf = true };
        var pool = new List<BattleGainFixChooseConfig>(fixgroup.lstIdx);
        bool checksConditions = fps?.GetS("CheckCondition") == "1";
        while (offer.Count < count && pool.Count > 0)
        {
            int i = Rng.Range(0, pool.Count);
            var choice = pool[i];
            var gain = BattleGain.NewFromFixChooseConfig(choice);
            bool isLocked = checksConditions && !CheckBattleGainValid(Run?.mBattleItemMgr, plo, gain);
            if (!CanBeGained(gain) || isLocked)
            {
                pool.RemoveAt(i);
                continue;
            }
            offer.Add(gain);
            if (choice.mutex != 0)
                pool.RemoveAll(other => other.mutex == choice.mutex);
            else
                pool.RemoveAt(i);
        }
        offer.CalculateRecommandIdx();
        return offer;
    }

    /// <summary>
    /// Picks up to this many gains of that group at random by weight; a count of 0 still gives one. With the option
    /// "AddExistingAndRandList=1", a gain that the offer already contains also counts towards its limit.
    /// </summary>
    public static RandomizedNewBufResult CalcRandomBufList(
        PlayerBattleItemMgr? bitemmgr,
        PlayerObj? plo,
        int count,
        int group_idx,
        FunctionParamSet? fps
    )
    {
        var offer = new RandomizedNewBufResult();
        if (BattleGainConfigMgr.Instance.GetGroupByIdx(group_idx) is not { } group)
            return offer;

        var candidates = group.lst.ConvertAll(BattleGain.NewFromGainGroupConfig);
        candidates.RemoveAll(gain => !CanBeGained(gain) || !CheckBattleGainValid(bitemmgr, plo, gain));
        bool countsOffered = fps?.GetS("AddExistingAndRandList") == "1";
        while (candidates.Count > 0)
        {
            int i = _RandomByWeight(candidates);
            var gain = candidates[i];
            if (countsOffered && !CanBeGained(gain, offer.CountBattleGain(gain.idx)))
            {
                candidates.RemoveAt(i);
                continue;
            }
            offer.Add(gain);
            if (gain.mutex == 0)
                candidates.RemoveAt(i);
            else
            {
                offer.lstMutex.Add(gain.mutex);
                candidates.RemoveAll(other => other.mutex == gain.mutex);
            }
            if (offer.Count >= count)
                break;
        }
        offer.CalculateRecommandIdx();
        return offer;
    }

    /// <summary>An offer of these battle items, whatever the player holds.</summary>
    public static RandomizedNewBufResult NewFixedBattleItems(int b1, int b2, int b3) =>
        NewFixedGains(OfItem(b1), OfItem(b2), OfItem(b3));

    static BattleGain OfItem(int idx) =>
        BattleGain.NewFromFixChooseConfig(new() { gaintype = "BattleItem", gainidx = idx });

    public static RandomizedNewBufResult NewFixedGains(BattleGain g1, BattleGain g2, BattleGain g3)
    {
        var offer = new RandomizedNewBufResult { bIsFixedBuf = true };
        offer.lstBuf.AddRange([g1, g2, g3]);
        return offer;
    }

    /// <summary>How often the run has gained that battle item, or how many of that usable item it holds.</summary>
    public static int GetBattleGainCurNum(BattleGain gain)
    {
        if (gain.bitem != null)
            return Run?.mBattleItemMgr.FindByIdx(gain.idx)?.gaintimes ?? 0;

        return gain.uitem != null ? Run?.mBattleUsableItemMgr.GetItemNum(gain.idx) ?? 0 : 0;
    }

    public static int GetBattleGainMaxNum(BattleGain gain) => gain.bitem?.maxstack ?? gain.uitem?.maxstorage ?? 0;

    /// <summary>Whether the run and the hero meet the gain's conditions. Only battle items have any.</summary>
    public static bool CheckBattleGainValid(PlayerBattleItemMgr? mgr, PlayerObj? pl, BattleGain gain)
    {
        if (gain.bitem?.fpsUnlock is not { } unlock)
            return true;

        int needed = unlock.SafeI("BattleItem", 0);
        int stage = unlock.SafeI("Stage", 0);
        int open = unlock.SafeI("StageOpen", 0);
        int weapon = unlock.SafeI("Weapon", 0);
        if (needed != 0 && mgr?.FindByIdx(needed) == null)
            return false;
        if (stage != 0 && CurChapter < stage)
            return false;
        if (open != 0 && (Run?.GetLastOpenChapterIdx(Run.mChapConf?.chconf.cate ?? 0) ?? 0) < open)
            return false;
        return weapon == 0 || pl?.mStateMgr is not { } states || states.ActType == weapon;
    }
}
