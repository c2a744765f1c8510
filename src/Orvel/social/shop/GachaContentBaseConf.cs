namespace Orvel;

/// <summary>One way to draw: what it costs, and how it is shown.</summary>
public sealed class GachaContentBaseConf
{
    public int gachaShop;
    public int gachaType;
    public int costItemIdx;

    /// <summary>Can be used in place of the price.</summary>
    public int itemUseIdx;

    /// <summary>Above 0 it is open for some time only.</summary>
    public int timerIdx;
    public string? describe;
    public string? time;
    public string? bgEntrance;
    public string? bgPath;
    public int qstIdx;
    public int qstLength;
}
