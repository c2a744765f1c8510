namespace Orvel;

/// <summary>Encounters of which one is picked at random.</summary>
public sealed class EncounterRandomGroup(int group)
{
    public int group = group;
    public readonly List<EncounterGroupConfRandItem> lstItems = [];
}
