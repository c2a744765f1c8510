/*
 * Gives an encounter a weight within a group, naming it by index.
 */
namespace Orvel;

public partial class EncounterGroupConfRandItem
{
    public int group;
    public int encounteridx;
    public float weight;
}
