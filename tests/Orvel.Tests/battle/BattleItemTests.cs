/*
 * Checks how the managers of battle items, lasting ustates and usable items add up stacks, and
 * when an entry leaves them.
 */
namespace Orvel.Tests;

public sealed class BattleItemTests : ActStage
{
    [Fact]
    public void Battle_items_gather_stacks_and_some_last_only_a_few_stages()
    {
        var items = new PlayerBattleItemMgr();
        var conf = new BattleItemConfig { idx = 7, remain_scene_switch = 2 };
        // The later gain adds its stack, counts as one gain because it names no GainTimes, and
        // moves the start to stage 4. With two stages to last, the item is still there at stage 5
        // and gone at 6.
        items.AddBattleItem(conf, 2, new("GainTimes=3;SceneSerial=1"));
        var item = items.AddBattleItem(conf, 1, new("SceneSerial=4"));
        items.AddBattleItem(new() { idx = 8, uihide = 1 }, 1, null);
        Assert.Equal(2 + 1, items.GetItemStack(7));
        Assert.Equal(3 + 1, item.gaintimes);
        Assert.Equal(4, item.nStartSceneSerial);
        Assert.Equal(0, items.GetItemStack(9));
        Assert.Equal([7], items.GetVisibleItems().Select(visible => visible.idx));
        items.RemoveAllExpiredBattleItem(5);
        Assert.Same(item, items.FindByIdx(7));
        items.RemoveAllExpiredBattleItem(6);
        Assert.Equal([8], items.GetAllItems().Select(left => left.idx));
    }

    [Fact]
    public void Lasting_ustates_gather_stacks_and_keep_their_first_strength()
    {
        var items = new PlayerBattleItemMgr();
        items.AddPersistUstate(3, 1, 2, null);
        // The stacks add up to 2 + 1, but the strength stays 1 although 5 is given here.
        items.AddPersistUstate(3, 5, 1, null);
        Assert.Equal((3, 1f), (items.GetPersistUstateStack(3), items.FindPersistUstateByIdx(3)!.str));
        items.RemovePersistUstate(3);
        Assert.Equal(0, items.GetPersistUstateStack(3));
    }

    [Fact]
    public void Usable_items_stop_at_their_limit_and_leave_when_they_are_used_up()
    {
        var items = new PlayerBattleUsableItemMgr();
        var conf = new BattleUsableItemConfig { idx = 5, maxstorage = 3 };
        items.PickItemSucc(player, conf, 2);
        // An item with usetype 2 is not stored when it is picked up, so its number stays 0.
        items.PickItemSucc(player, new() { idx = 6, usetype = 2 }, 1);
        items.AddItem(conf, 5);
        Assert.Equal((3, 0), (items.GetItemNum(5), items.GetItemNum(6)));
        // A stack that is already above the limit of 3 is neither raised nor cut down by a further
        // gain.
        items.FindByIdx(5)!.stack = 4;
        items.AddItem(conf, 1);
        Assert.Equal(4, items.GetItemNum(5));
        items.ConsumeItemNum(items.FindByIdx(5), 4);
        Assert.Empty(items.GetAllItems());
    }
}
