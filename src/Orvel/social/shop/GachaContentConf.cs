/*
 * Loads the table of gacha draws once, when the singleton is created, and answers queries on it by
 * shop, by type or by timer. The constructor turns each line into a GachaContentBaseConf by column
 * position, and the queries scan the resulting list in table order. The list queries return new
 * lists, but the rows in them are shared with the table.
 */
namespace Orvel;

/// <summary>All kinds of gacha draws.</summary>
public sealed class GachaContentConf : Singleton<GachaContentConf>
{
    /// <summary>The instance, under the spelling that scripts use.</summary>
    public static GachaContentConf Instatnce => Instance;

    public readonly List<GachaContentBaseConf> m_GachaContentBaseConf = [];

    public GachaContentConf()
    {
        // An empty table is only reported; the list then stays empty and the queries find nothing.
        var table = LocalTable.NewTableFromConfigFile(nameof(GachaContentConf), false);
        if (table.GetLineCount() == 0)
            HUDInfo.ShowErrorMsg("Cant Load GachaContentConf Table");
        // Lines with fewer than two columns, so without shop and type, are skipped. A '|' in the
        // description becomes a line break.
        foreach (var line in table.lstLines)
            if (line.Count >= 2)
                m_GachaContentBaseConf.Add(
                    new()
                    {
                        gachaShop = line.GetContentInt(0, 0),
                        gachaType = line.GetContentInt(1, 0),
                        costItemIdx = line.GetContentInt(2, 0),
                        itemUseIdx = line.GetContentInt(3, 0),
                        timerIdx = line.GetContentInt(4, 0),
                        describe = line.GetContent(5).Replace('|', '\n'),
                        time = line.GetContent(6),
                        bgEntrance = line.GetContent(7),
                        bgPath = line.GetContent(8),
                        qstIdx = line.GetContentInt(9, 0),
                        qstLength = line.GetContentInt(10, 0),
                    }
                );
    }

    public List<GachaContentBaseConf> GetListConfByGachaShop(int gachaShop) =>
        m_GachaContentBaseConf.FindAll(row => row.gachaShop == gachaShop);

    /// <summary>
    /// Draws with timerIdx 0, which are always open, are left out.
    /// </summary>
    public List<GachaContentBaseConf> GetGachaActivityList() =>
        m_GachaContentBaseConf.FindAll(static row => row.timerIdx > 0);

    /// <summary>The last row of this shop and type; an empty one if there is none.</summary>
    public GachaContentBaseConf GetBaseConfByGachaShopAndType(int gachaShop, int gachaType) =>
        m_GachaContentBaseConf.FindLast(row => row.gachaShop == gachaShop && row.gachaType == gachaType) ?? new();
}
