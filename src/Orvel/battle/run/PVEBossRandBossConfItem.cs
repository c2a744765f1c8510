namespace Orvel;

/// <summary>A boss and the variant of its stage, with the weight of the pair.</summary>
public sealed class PVEBossRandBossConfItem
{
    /// <summary>The first stage, counted from 1, that gets its boss from the row's group.</summary>
    public int serial;
    public string sScene = "";
    public string sBoss = "";
    public float weight;
}
