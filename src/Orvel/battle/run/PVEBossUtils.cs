namespace Orvel;

/// <summary>
/// Gives each stage of the boss category a random boss, the same for the same seed. Within a block of five stages, a
/// variant of the stage is repeated only if the table has no unused one left for that stage.
/// </summary>
public static class PVEBossUtils
{
    const int StagesWithoutRepeat = 5;

    public sealed class PVEBossSceneRand
    {
        public SceneBaseRow sconf = null!;

        /// <summary>Null if the table has nothing for the stage.</summary>
        public PVEBossRandBossConfItem? RandBoss;

        public override string ToString() => $"PVEBossSceneRand:{sconf.Idx};{RandBoss?.sScene}";
    }

    public sealed class PVEBossRandomSceneResult
    {
        public readonly List<PVEBossSceneRand> lstScenes = [];

        public int Count => lstScenes.Count;

        public PVEBossSceneRand? At(int i) => (uint)i < (uint)lstScenes.Count ? lstScenes[i] : null;
    }

    public static PVEBossRandomSceneResult RandomizeScene(int nSeed)
    {
        var random = new RandomCached();
        random.Init(nSeed);
        var result = new PVEBossRandomSceneResult();
        var used = new List<string>();
        var groups = PVEBossConfigMgr.Instance;
        var rows = SceneConfMgr.Instance.GetSceneConfByCate((int)ClientDef.SceneType.SCENE_PVE_BOSS);
        for (int i = 0; i < rows.Count; i++)
        {
            if (i % StagesWithoutRepeat == 0)
                used.Clear();
            var group = groups.FindRandBossGroupBySmallerSerialMaxMatch(i + 1);
            if (group == null)
            {
                LogMgr.LogWarning(LogMgr.LOG_FUNCTION, $"bossgr not found replace w 0 : gr={i + 1}");
                group = groups.FindRandBossGroupBySmallerSerialMaxMatch(1);
            }
            var drawn = RandomizeBossGroupWithBlackList(group, random.value, used);
            if (drawn == null)
                LogMgr.LogOnce(
                    LogMgr.LOG_DEVELOPER,
                    $"PVEBossLogicRandom: no boss can be drawn for stage {i + 1}; it has none"
                );
            else
                used.Add(drawn.sScene);
            result.lstScenes.Add(new() { sconf = rows[i], RandBoss = drawn });
        }
        return result;
    }

    /// <summary>
    /// Picks a row by weight, skipping the variants of the stage that are in the blacklist. If all of them are in it,
    /// none is skipped.
    /// </summary>
    public static PVEBossRandBossConfItem? RandomizeBossGroupWithBlackList(
        PVEBossRandBossConfGroup? group,
        float fRandV,
        List<string>? blacklist
    )
    {
        if (group == null)
            return null;

        var rows = group.lst.FindAll(row => blacklist?.Contains(row.sScene) != true);
        if (rows.Count == 0)
            rows = group.lst;
        float total = rows.Sum(row => row.weight);
        float sum = 0;
        if (total <= 0)
            return null;

        foreach (var row in rows)
        {
            sum += row.weight;
            if (sum >= total * fRandV)
                return row;
        }
        return null;
    }
}
