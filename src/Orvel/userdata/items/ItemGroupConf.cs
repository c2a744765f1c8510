using System.Collections;

namespace Orvel;

/// <summary>
/// Rewards and drops by event. Each pair of an event and its first argument has steps; the second argument says which
/// one.
/// </summary>
public sealed class ItemGroupConf : Singleton<ItemGroupConf>
{
    /// <summary>A reward with at least this weight, in 1/10000, is certain. So is one with the weight 0.</summary>
    const int Certain = 10000;

    public Config.ItemGroup? mConf { get; private set; }

    // An index of the rows, since quests ask for their steps all the time, and the table is long.
    readonly Dictionary<long, List<ItemGroupRow>> byEvent = [];

    public bool data_complete => mConf != null;

    public void SetGroupConf(Config.ItemGroup conf)
    {
        mConf = conf;
        byEvent.Clear();
        foreach (var row in conf.Item)
        {
            long key = GameUtils.Make2IntLong(row.Evt, row.ArgA);
            if (!byEvent.TryGetValue(key, out var rows))
                byEvent[key] = rows = [];
            rows.Add(row);
        }
    }

    List<ItemGroupRow> Steps(int ev, int arg_a) => byEvent.GetValueOrDefault(GameUtils.Make2IntLong(ev, arg_a)) ?? [];

    /// <summary>The rows of an event. An arg_b of -1 stands for any value; only then may arg_a be -1 as well.</summary>
    public List<ItemGroupRow>? GetGroupConfList(int ev, int arg_a, int arg_b)
    {
        if (mConf == null)
            return null;
        if (arg_b != -1)
            return Steps(ev, arg_a).FindAll(row => row.ArgB == arg_b);
        return arg_a != -1 ? [.. Steps(ev, arg_a)] : ProtoUtils.RepeatedFindAll(mConf.Item, row => row.Evt == ev);
    }

    public List<ItemIdxNumPair> GetItemsForEvent(int ev) => GetRewardFromItemGroupList(GetGroupConfList(ev, -1, -1));

    public List<ItemIdxNumPair> GetItemsForEvent1(int idx, int arg_a) =>
        GetRewardFromItemGroupList(GetGroupConfList(idx, arg_a, -1));

    public List<ItemIdxNumPair> GetItemsForEvent2(int idx, int arg_a, int arg_b) =>
        GetRewardFromItemGroupList(GetGroupConfList(idx, arg_a, arg_b));

    /// <summary>
    /// Each row's reward with its minimum count. Its tag contains "rate" if the reward is not certain, and "random" if
    /// the count varies. Entries that are not rows are skipped.
    /// </summary>
    public List<ItemIdxNumPair> GetRewardFromItemGroupList(IList? lstGr)
    {
        var rewards = new List<ItemIdxNumPair>();
        foreach (var row in lstGr?.OfType<ItemGroupRow>() ?? [])
        {
            var pair = new ItemIdxNumPair(row.ItemIdx, row.ItemNumMin);
            if (row.Weight is > 0 and < Certain)
                pair.tag = "rate";
            if (row.ItemNumMin < row.ItemNumMax)
                pair.tag += ",random";
            rewards.Add(pair);
        }
        return rewards;
    }

    /// <summary>The first reward with weight 0, which is a certain one.</summary>
    public ItemIdxNumPair? GetAItemForEvent2(int idx, int arg_a, int arg_b) =>
        GetGroupConfList(idx, arg_a, arg_b)?.Find(row => row.Weight == 0 && row.ItemIdx != 0) is { } row
            ? new(row.ItemIdx, row.ItemNumMin)
            : null;

    /// <summary>The first row whose step is at least arg_b, else the last row.</summary>
    public ItemGroupRow? GetAGroupConf(int ev, int arg_a, int arg_b)
    {
        var steps = Steps(ev, arg_a);
        return steps.Find(row => row.ArgB >= arg_b) ?? steps.LastOrDefault();
    }

    public List<int> GetprogressList(int evt, int arg_a) =>
        [.. (GetGroupConfList(evt, arg_a, -1) ?? []).Select(row => row.ArgB).Distinct()];

    /// <summary>All rows of the first step that is at least pb; null if there is none.</summary>
    public List<ItemGroupRow>? GetConfGroupForRankReward(int evt, int pa, int pb) => StepFrom(evt, pa, pb);

    /// <summary>All rows of the first step that is above pb; null if there is none.</summary>
    public List<ItemGroupRow>? GetNextConfGroupForQuest(int evt, int pa, int pb) => StepFrom(evt, pa, (long)pb + 1);

    List<ItemGroupRow>? StepFrom(int evt, int arg_a, long least)
    {
        List<ItemGroupRow>? step = null;
        foreach (var row in Steps(evt, arg_a))
            if (step == null && row.ArgB >= least)
                step = [row];
            else if (step != null && row.ArgB == step[0].ArgB)
                step.Add(row);
        return step;
    }

    /// <summary>
    /// Picks this many rows at random, by weight. The same seed always gives the same rows, and a row may come several
    /// times.
    /// </summary>
    public List<ItemGroupRow> RollItemGroup(List<ItemGroupRow> lstIn, int seed, int count)
    {
        var random = new GameServerSeedRandom(seed);
        var picked = new List<ItemGroupRow>();
        while (picked.Count < count && _RollOneItemGroup(lstIn, random) is { } row)
            picked.Add(row);
        return picked;
    }

    public ItemGroupRow? _RollOneItemGroup(List<ItemGroupRow> lstIn, GameServerSeedRandom ssrand) =>
        ssrand.Pick(lstIn, static row => row.Weight);
}
