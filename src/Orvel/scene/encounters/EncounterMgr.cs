namespace Orvel;

/// <summary>Remembers the encounters that a chapter run has had, and picks the next one.</summary>
public sealed class EncounterMgr
{
    /// <summary>
    /// The encounters that the run has had, in their order. Those picked at random are all different; one that a stage
    /// names can occur again.
    /// </summary>
    public readonly List<int> lstEncounterHist = [];

    public int HistoryCount => lstEncounterHist.Count;

    public void Clear() => lstEncounterHist.Clear();

    public void RecordTriggerHistory(int idx) => lstEncounterHist.Add(idx);

    /// <summary>Does nothing; kept for its callers.</summary>
    public void OnEncounterStart(int idx) { }

    /// <summary>
    /// Picks one of the group's encounters that the run has not had, at random and by weight. Null if none with a
    /// weight is left.
    /// </summary>
    public EncounterGroupConfRandItem? RandomEncounterFromGroup(EncounterRandomGroup group)
    {
        var left = group.lstItems.FindAll(item => !lstEncounterHist.Contains(item.encounteridx));
        float sum = left.Sum(item => item.weight);
        if (sum <= 0)
            return null;

        float target = sum * Rng.Value;
        float total = 0;
        foreach (var item in left)
        {
            total += item.weight;
            if (total > target)
                return item;
        }
        return left[^1];
    }
}
