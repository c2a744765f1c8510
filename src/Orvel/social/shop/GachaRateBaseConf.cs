namespace Orvel;

/// <summary>How likely a draw gives an item.</summary>
public sealed class GachaRateBaseConf
{
    public int gachaShop, gachaType, itemClass, quality, qualityRate, itemIdx, itemRate;
    /// <summary>1 for what the draw is advertised with.</summary>
    public int isSpecial;
    public string qualityName = "";
}
