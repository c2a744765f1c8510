namespace Orvel;

/// <summary>Under which numbers the upgrades and attributes of an item or role stand.</summary>
public sealed class ItemMapConf : Singleton<ItemMapConf>
{
    Config.ItemMap? mConf;

    public bool data_complete => mConf != null;

    public void SetConfig(Config.ItemMap conf) => mConf = conf;

    public ItemMapRow? Find(int idx, int uptp) =>
        ProtoUtils.RepeatedFind(mConf?.Item, row => row.Idx == idx && row.Type == uptp);
}
