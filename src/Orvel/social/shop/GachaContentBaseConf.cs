namespace Orvel;

/// <summary>One kind of gacha draw: what it costs, and how it is shown.</summary>
public sealed class GachaContentBaseConf
{
    public int gachaShop;
    public int gachaType;
    public int costItemIdx;

    /// <summary>The kind of item that may be spent in place of the price.</summary>
    public int itemUseIdx;

    /// <summary>The timer that says when the draw is open; 0 if it is always open.</summary>
    public int timerIdx;
    public string? describe;
    public string? time;
    public string? bgEntrance;
    public string? bgPath;
    public int qstIdx;
    public int qstLength;
}
