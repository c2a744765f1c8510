namespace Orvel;

/// <summary>The numbers under which an item's or role's upgrades and attributes stand in their tables.</summary>
public sealed class ItemMapConf : Singleton<ItemMapConf>
{
    public Config.ItemMap? mConf { get; private set; }

    public bool data_complete => mConf != null;

    public void SetConfig(Config.ItemMap conf) => mConf = conf;

    public ItemMapRow? Find(int idx, int uptp) =>
        ProtoUtils.RepeatedFind(mConf?.Item, row => row.Idx == idx && row.Type == uptp);
}
