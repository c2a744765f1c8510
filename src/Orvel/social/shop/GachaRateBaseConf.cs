namespace Orvel;

/// <summary>How likely a draw gives an item.</summary>
public sealed class GachaRateBaseConf
{
    public int gachaShop;
    public int gachaType;
    public int itemClass;
    public int quality;
    public int qualityRate;
    public int itemIdx;
    public int itemRate;

    /// <summary>1 for the items with which the draw is advertised.</summary>
    public int isSpecial;
    public string qualityName = "";
}
