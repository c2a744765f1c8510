namespace Orvel;

/// <summary>The numbers under which the other tables list the upgrades and attributes of an item or role.</summary>
public sealed class ItemMapConf : Singleton<ItemMapConf>
{
    public Config.ItemMap? mConf { get; private set; }

    public bool data_complete => mConf != null;

    public void SetConfig(Config.ItemMap conf) => mConf = conf;

    public ItemMapRow? Find(int idx, int uptp) =>
        ProtoUtils.RepeatedFind(mConf?.Item, row => row.Idx == idx && row.Type == uptp);
}
