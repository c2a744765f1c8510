namespace Orvel;

/// <summary>An encounter in a group, with its weight when one is picked at random.</summary>
public sealed class EncounterGroupConfRandItem
{
    public int group;
    public int encounteridx;
    public float weight;
}
