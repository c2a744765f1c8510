namespace Orvel;

/// <summary>The encounters that a chapter run has had, and the draw of the next one.</summary>
public sealed class EncounterMgr
{
    /// <summary>The encounters that the run has had, in their order; one may occur twice.</summary>
    public readonly List<int> lstEncounterHist = [];

    public int HistoryCount => lstEncounterHist.Count;

    public void Clear() => lstEncounterHist.Clear();

    public void RecordTriggerHistory(int idx) => lstEncounterHist.Add(idx);

    /// <summary>Scripts call it; there is nothing to do here.</summary>
    public void OnEncounterStart(int idx) { }

    /// <summary>
    /// Draws by weight one of the group's encounters that the run has not had; null when none is left.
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
