namespace Orvel;

/// <summary>One rank list, the best first.</summary>
public sealed class RankSheet
{
    public int nRankType;

    /// <summary>The length of the whole list on the server; 9999 until it is known.</summary>
    public int nMaxNum = 9999;
    public Entity.Event? evt;
    public readonly List<RankItem> lstRank = [];

    /// <summary>
    /// <see cref="Clock.Real"/> when the entries last came, in seconds; negative infinity if they never did.
    /// </summary>
    public float fRefreshTime = float.NegativeInfinity;

    public int Count => lstRank.Count;

    public RankItem? At(int i) => (uint)i < (uint)lstRank.Count ? lstRank[i] : null;

    public float EllapsSinceUpdate => Clock.Real - fRefreshTime;

    public RankItem? FindById(long id) => lstRank.Find(item => item.pid == id);

    public int GetUnknownUserCount() => lstRank.Count(static item => item.usr == null);

    /// <summary>The rank that a score would have among the entries that are loaded.</summary>
    public int EstimateRankOrderByScore(long score)
    {
        int at = lstRank.FindIndex(item => item.RankScore < score);
        return (at >= 0 ? at : Count) + 1;
    }
}
