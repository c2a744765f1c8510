using Vorn.Lua;

namespace Orvel;

/// <summary>The table of rewards by event.</summary>
[Script]
public sealed partial class ItemGroupConf : Singleton<ItemGroupConf>
{
    Config.ItemGroup? mConf;

    public void SetGroupConf(Config.ItemGroup conf) => mConf = conf;

    /// <summary>The first step at or after a place, with all its rows.</summary>
    public List<ItemGroupRow>? GetConfGroupForRankReward(int evt, int arg_a, int place) => StepFrom(evt, arg_a, place);

    /// <summary>The first step after a progress, with all its rows.</summary>
    public List<ItemGroupRow>? GetNextConfGroupForQuest(int evt, int arg_a, int progress) => StepFrom(evt, arg_a, (long)progress + 1);

    List<ItemGroupRow>? StepFrom(int evt, int arg_a, long least)
    {
        List<ItemGroupRow>? step = null;
        for (var i = 0; i < mConf?.Item.Count; i++)
        {
            var row = mConf.Item[i];
            if (row.Evt != evt || row.ArgA != arg_a) continue;
            if (step == null && row.ArgB >= least) step = [row];
            else if (step != null && row.ArgB == step[0].ArgB) step.Add(row);
        }
        return step;
    }
}
