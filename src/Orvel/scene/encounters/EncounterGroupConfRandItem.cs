namespace Orvel;

/// <summary>An encounter of a group. Its weight decides how likely it is to be picked.</summary>
public sealed class EncounterGroupConfRandItem
{
    public int group;
    public int encounteridx;
    public float weight;
}
