using Vorn.Lua;

namespace Orvel;

/// <summary>An encounter in a group, with its share in the draw.</summary>
[Script]
public sealed class EncounterGroupConfRandItem
{
    public int group, encounteridx;
    public float weight;
}
