namespace Orvel;

/// <summary>The kinds of items. A later table adds its rows to those of the earlier one.</summary>
public sealed class ItemBaseConf : Singleton<ItemBaseConf>
{
    // In the order in which the kinds first came: several look-ups take the first that fits.
    readonly OrderedDictionary<int, ItemBaseRow> mapItemPro = [];
    readonly Dictionary<string, ItemBaseRow> mapItemProName = [];

    public bool data_complete => mapItemPro.Count > 0;

    public void SetConf(Config.ItemBase conf)
    {
        foreach (var row in conf.Item)
        {
            mapItemPro[row.Idx] = row;
            mapItemProName[row.Name] = row;
        }
    }

    public ItemBaseRow? Find(int index) => mapItemPro.GetValueOrDefault(index);

    public ItemBaseRow? FindByName(string name) => mapItemProName.GetValueOrDefault(name);

    public int FindItemBaseIdx(string name) => FindByName(name)?.Idx ?? 0;

    public OrderedDictionary<int, ItemBaseRow> GetAllItemPro() => mapItemPro;

    /// <summary>The kinds with this type, subclass and hero class; -1 stands for any value.</summary>
    public List<ItemBaseRow> GetItemsOfTypeSubclsAndRoleClass(int nType, int nSubCls, int nRoleCls) =>
        [
            .. mapItemPro.Values.Where(row =>
                (nType == -1 || row.Type == nType)
                && (nSubCls == -1 || row.Subclass == nSubCls)
                && (nRoleCls == -1 || row.Cls == nRoleCls)
            ),
        ];

    public int GetPosOpenLvlBySubCls(int subcls) => FirstOfSubclass(subcls)?.Lvl ?? 1;

    public int GetFieldBySubClass(int subcls) => FirstOfSubclass(subcls)?.FieldDef ?? 1;

    ItemBaseRow? FirstOfSubclass(int subcls) => mapItemPro.Values.FirstOrDefault(row => row.Subclass == subcls);
}
