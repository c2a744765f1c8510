namespace Orvel;

/// <summary>One way to draw: what it costs, and how it is shown.</summary>
public sealed class GachaContentBaseConf
{
    public int gachaShop, gachaType, costItemIdx;
    /// <summary>Can be used in place of the price.</summary>
    public int itemUseIdx;
    /// <summary>Above 0 it is open for some time only.</summary>
    public int timerIdx;
    public string? describe, time, bgEntrance, bgPath;
    public int qstIdx, qstLength;
}
