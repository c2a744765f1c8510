namespace Orvel;

// The rewards are in ItemGroupConf. Each quest has steps there, which are reached one after another.
public sealed partial class GameQuest
{
    /// <summary>
    /// The rows of the next step to claim. If all steps are claimed, those of the last one; null if the claimed
    /// progress is beyond that step.
    /// </summary>
    public List<ItemGroupRow>? GetRewardItemGroup() =>
        StepAfter(GetClientProgress())
        ?? ItemGroupConf.Instance.GetConfGroupForRankReward(EVENT_QUEST_PROG_C_SET, idx, GetClientProgress());

    /// <summary>The rows of the step that is reached next; null after the last one.</summary>
    public List<ItemGroupRow>? GetNextRewardItemGroup() => StepAfter(GetServerProgress());

    List<ItemGroupRow>? StepAfter(int progress) =>
        ItemGroupConf.Instance.GetNextConfGroupForQuest(EVENT_QUEST_PROG_C_SET, idx, progress);

    public ItemGroupRow? GetARewardItemGroup() => GetRewardItemGroup()?[0];

    public ItemGroupRow? GetANextRewardItemGroup() => GetNextRewardItemGroup()?[0];

    public string GetItemGroupDesc() => GetARewardItemGroup()?.Brief ?? "";

    public bool HasReward() => GetARewardItemGroup() != null;

    public List<ItemIdxNumPair> GetReward() => Pairs(GetRewardItemGroup());

    public List<ItemIdxNumPair> GetRewardForProgress(int prog) => Pairs(StepAt(prog));

    /// <summary>The rewards of a step that have the weight 0, and so are certain.</summary>
    public List<ItemIdxNumPair> GetRewardForProgressExceptRate(int prog) =>
        Pairs(StepAt(prog)?.FindAll(row => row.Weight == 0));

    List<ItemGroupRow>? StepAt(int prog) => ItemGroupConf.Instance.GetGroupConfList(EVENT_QUEST_PROG_C_SET, idx, prog);

    static List<ItemIdxNumPair> Pairs(List<ItemGroupRow>? rows) =>
        [.. (rows ?? []).Select(row => new ItemIdxNumPair(row.ItemIdx, row.ItemNumMin))];

    /// <summary>
    /// Adds up the rewards of several steps by item. <paramref name="progress"/> is the number of steps; the first is
    /// the one after <paramref name="zeroSceneIdx"/>. The steps must be numbered without gaps.
    /// </summary>
    public List<ItemGroupRow> GetRewardToProgress(int progress, int zeroSceneIdx)
    {
        var sums = new List<ItemGroupRow>();
        for (int i = 0; i < progress; i++)
            foreach (var row in StepAfter(zeroSceneIdx + i) ?? [])
                if (sums.Find(sum => sum.ItemIdx == row.ItemIdx) is { } known)
                    known.ItemNumMin = int.CreateSaturating((long)known.ItemNumMin + row.ItemNumMin);
                else
                    sums.Add(new() { ItemIdx = row.ItemIdx, ItemNumMin = row.ItemNumMin });
        return sums;
    }
}
