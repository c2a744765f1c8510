namespace Orvel;

/// <summary>The colour of a rank, and the range of stars that belongs to it.</summary>
public sealed class ItemRankDef(int r, float c_r, float c_g, float c_b, float c_a, int ss, int ms)
{
    public int nRank = r;
    public Color cl = new(c_r, c_g, c_b, c_a);
    public int nStartStar = ss;
    public int nMaxStar = ms;
}
