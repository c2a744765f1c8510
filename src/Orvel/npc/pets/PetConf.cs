namespace Orvel;

/// <summary>A pet as the table describes it: how it follows, and what it can do.</summary>
public sealed class PetConf
{
    /// <summary>The idx of the pet's skill item.</summary>
    public int id;

    /// <summary>If null, the pet never follows.</summary>
    public PetTrackConf? track;
    public readonly List<PetStateConf> lstStateConf = [];
}
