namespace Orvel;

/// <summary>An encounter in a group, with its share in the draw.</summary>
public sealed class EncounterGroupConfRandItem
{
    public int group;
    public int encounteridx;
    public float weight;
}
