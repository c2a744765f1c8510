/*
 * Loads the table of draw chances once, when the singleton is created, and filters it for display.
 * Every query by shop and type goes through GetLstByGachaShopAndType, and the narrower ones filter
 * its result by isSpecial. The filters return new lists in table order whose rows are shared with
 * the table.
 */
namespace Orvel;

/// <summary>The table of the chances that are shown for each draw.</summary>
public sealed class GachaRateConf : Singleton<GachaRateConf>
{
    /// <summary>The instance, under the spelling that scripts use.</summary>
    public static GachaRateConf Instatnce => Instance;

    public readonly List<GachaRateBaseConf> m_GachaRateBaseConf = [];

    public GachaRateConf()
    {
        var table = LocalTable.NewTableFromConfigFile(nameof(GachaRateConf), false);
        if (table.GetLineCount() == 0)
            HUDInfo.ShowErrorMsg("Cant Load GachaRateConf Table");
        // Lines with fewer than five columns, which end before qualityRate, are skipped without a
        // message.
        foreach (var line in table.lstLines)
            if (line.Count >= 5)
                m_GachaRateBaseConf.Add(
                    new()
                    {
                        gachaShop = line.GetContentInt(0, 0),
                        gachaType = line.GetContentInt(1, 1),
                        itemClass = line.GetContentInt(2, 1),
                        quality = line.GetContentInt(3, 1),
                        qualityRate = line.GetContentInt(4, 0),
                        itemIdx = line.GetContentInt(5, 0),
                        itemRate = line.GetContentInt(6, 0),
                        isSpecial = line.GetContentInt(7, 0),
                        qualityName = line.GetContent(8),
                    }
                );
    }

    public List<GachaRateBaseConf> GetLstByGachaShopAndType(int gachaShop, int gachaType) =>
        m_GachaRateBaseConf.FindAll(row => row.gachaShop == gachaShop && row.gachaType == gachaType);

    /// <summary>
    /// Gives all rows of the draw, special or not, and neither merges them nor sums their rates.
    /// </summary>
    public List<GachaRateBaseConf> GetByGachaShopAndGachaTypeOverAllRate(int gachaShop, int gachaType) =>
        GetLstByGachaShopAndType(gachaShop, gachaType);

    public List<GachaRateBaseConf> GetDetailRateIsSpecial(int gachaShop, int gachaType, int ispecial) =>
        GetLstByGachaShopAndType(gachaShop, gachaType).FindAll(row => row.isSpecial == ispecial);

    /// <summary>
    /// Only rows whose isSpecial is exactly 0, so an advertised item with 1 is left out.
    /// </summary>
    public List<GachaRateBaseConf> GetDetailRateLeft(int gachaShop, int gachaType) =>
        GetDetailRateIsSpecial(gachaShop, gachaType, 0);

    /// <summary>
    /// Ignores itemIdx: two different items of the same class and quality count as a match, and a
    /// row matches itself if it is in the list.
    /// </summary>
    public bool IsContainItemByClassAndQuality(List<GachaRateBaseConf> list, GachaRateBaseConf row) =>
        list.Exists(other => other.itemClass == row.itemClass && other.quality == row.quality);
}
