/*
 * Checks what becomes of item records between a server push and the player's bag, and what
 * listeners and the gain display hear of them. Records made here go through Push of KnownUser into
 * self.mPackage, whose events feed both the test listeners and ItemListGainNotifier. The notifier
 * gathers gains until DoUpdate and then hands one ItemListGainEvent to its listeners, so a test
 * has to call DoUpdate before it looks. The container and display tests skip the push and hand
 * over items from NewItem directly. Item rows come from the ItemBaseConf singleton, which some
 * tests set again after the base constructor has done so.
 */
namespace Orvel.Tests;

/// <summary>Items, the bag, and what is told of gains.</summary>
public class ItemTests : KnownUser
{
    /// <summary>
    /// Pid 7 is the id that KnownUser gives the player, which is how a record made here reaches
    /// that player's bag.
    /// </summary>
    static Entity.Item Record(long id, int idx, long num, int status = 0, int delta = 0) =>
        new()
        {
            Id = id,
            Pid = 7,
            Idx = idx,
            Num = num,
            Status = status,
            Delta = delta,
        };

    [Fact]
    public void Items_show_their_picture_quality_and_name()
    {
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow
                    {
                        Idx = 5,
                        Icon = "a;b;c",
                        Quality = 3,
                    },
                },
            }
        );
        var item = NewItem(1, 5);
        // Index -1 falls back to the first of the three icons, while 3, one past the last, gives
        // an empty string instead of throwing.
        Assert.Equal(["a", "a", "b", "c", ""], new[] { -1, 0, 1, 2, 3 }.Select(item.GetIcon));
        item.SetLvl(1003, 12);
        item.SetLvl(ATTR_UPGRADE_RANK, 9);
        // The row says quality 3, yet the levels set above make it 5. Lowering nMaxRank to 4
        // afterwards turns the same item's quality into 4, so the limit is applied when the value
        // is read and not when the level is set.
        Assert.Equal((5, Color.White), (item.Quality, item.DisplayColor));
        ClientSettings.nMaxRank = 4;
        Assert.Equal((4, "未知道具99"), (item.Quality, new Item(new() { Idx = 99 }).name));
        // An idx without a row makes CreateTempItem return null, whereas an Item built from such a
        // record exists and carries a placeholder name with its idx.
        Assert.Null(Item.CreateTempItem(99, 1));
    }

    [Fact]
    public void Item_containers_replace_by_id_and_stack_by_kind()
    {
        var items = new ItemContainer();
        items.AddUpdateItem(NewItem(1, Gold, 5), false);
        items.AddUpdateItem(NewItem(2, Gold, 0), false);
        items.AddUpdateItem(NewItem(1, Gold, 0), false);
        Assert.Equal((1, 0L), (items.Count, items.At(0)!.num));

        items.Clear();
        // All four items have id 0, so the id can't tell them apart and the kind decides. Gold
        // stacks to 5 + 6 = 11 in its first place; the swords' MaxStack of 1 gives each its own
        // entry.
        items.AppendItem(NewItem(0, Gold, 5), false);
        items.AppendItem(NewItem(0, Sword), false);
        items.AppendItem(NewItem(0, Gold, 6), false);
        items.AppendItem(NewItem(0, Sword), false);
        Assert.Equal(
            [(Gold, 11L), (Sword, 1L), (Sword, 1L)],
            Enumerable.Range(0, items.Count).Select(i => (items.At(i)!.idx, items.At(i)!.num))
        );
        // Both swords have Subclass 11. A type that no item has gives an empty list, not null.
        Assert.Equal(
            (2, 1, 0),
            (
                items.GetItemsOfSubClass(11).Count,
                items.GetItemListBySubClsAndCls(-1, -1, 0).Count,
                items.GetItemsOfType(99).Count
            )
        );
    }

    [Fact]
    public void The_bag_reports_each_change_and_keeps_its_nodes()
    {
        var heard = new List<(int Result, int Delta)>();
        self.mPackage.AddListener(new Ear(ev => heard.Add((ev.result, ev.DeltaNum))));
        Push(Record(1, Gold, 10));
        var node = self.mPackage.At(0);
        // Each record is compared with the number before it: 10 to 4 is -6, and the lock then
        // counts as losing the remaining 4. The removal that follows reports 0 because the lock
        // has already taken those 4 off. Id 9 arrives with nothing in it: it is reported as new
        // with 0 but is not kept.
        Push(Record(1, Gold, 4), Record(1, Gold, 4, OBJECT_STATUS_LOCKED), Record(1, Gold, 0), Record(9, Gold, 0));
        Assert.Equal([(1, 10), (2, -6), (2, -4), (3, 0), (1, 0)], heard);
        // The node was fetched before the later pushes and still shows 4, so an update writes into
        // the existing node, and removal leaves its last number alone.
        Assert.Equal((0, 4L), (self.mPackage.Count, node!.num));
    }

    sealed class Ear(Action<ItemPackage.PackageEvent> hear) : ItemPackage.Listener
    {
        public void OnPackageEvent(ItemPackage.PackageEvent ev) => hear(ev);
    }

    [Fact]
    public void Some_kinds_of_items_are_used_at_once_at_every_push()
    {
        // The second record equals the first and still causes a use, because it is the arrival
        // that counts and not a change. The locked stack causes none. ArgA carries the idx and
        // ArgB the whole number of the stack.
        Push(Record(1, Potion, 2), Record(1, Potion, 2), Record(2, Potion, 2, OBJECT_STATUS_LOCKED));
        var use = new Entity.Event
        {
            Idx = EVENT_ITEM_USE,
            ArgA = Potion,
            ArgB = 2,
        };
        Assert.Equal([use, use], Sent());
    }

    [Fact]
    public void Gains_of_a_frame_come_together_in_one_list()
    {
        var heard = new List<string>();
        var notifier = ItemListGainNotifier.Instance;
        self.mPackage.AddListener(notifier);
        notifier.AddListener(new Gainer(heard));
        // Nothing has been gained yet, and this update must stay silent for Assert.Single to hold.
        notifier.DoUpdate();
        // Gold rises by 10 and then by 5, which makes 15; the later drop from 15 to 12 is not
        // subtracted. The swords have different ids and stay two entries. 55 and 2 are the Evt and
        // Tag that Push puts on its answer.
        Push(Record(1, Gold, 10), Record(2, Sword, 1), Record(3, Sword, 1), Record(1, Gold, 15), Record(1, Gold, 12));
        notifier.DoUpdate();
        notifier.DoUpdate();
        Assert.Equal($"55:2 {Gold}-15 {Sword}-1 {Sword}-1", Assert.Single(heard));
    }

    sealed class Gainer(List<string> heard) : ItemListGainNotifier.Listener
    {
        public void OnGainItemList(ItemListGainEvent evt) =>
            heard.Add($"{evt.evt}:{evt.tag} {string.Join(' ', evt.lstDelta.Select(item => $"{item.idx}-{item.num}"))}");
    }

    [Fact]
    public void Only_gains_worth_a_look_are_shown_and_not_during_a_fight()
    {
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow { Idx = ITEM_STRENGTH },
                    new ItemBaseRow { Idx = ITEM_EXP },
                    new ItemBaseRow { Idx = 5, ExtArg = "NoUIGain" },
                    new ItemBaseRow { Idx = 6, Type = ITEM_CLASS_ABILITY },
                },
            }
        );
        Lua(
            "shown = '' UIGainAwardsLua = { ShowItems = function(list, evt) for i = 0, list.Count - 1 do shown = shown .. list[i].idx .. ' ' end shown = shown .. evt end }"
        );
        // Strength comes twice but is shown once. Experience, the row marked NoUIGain, the ability
        // item and the gold with number 0 are left out, so strength and the last gold remain.
        var gains = new ItemListGainEvent(
            55,
            0,
            [
                NewItem(0, ITEM_STRENGTH, 4),
                NewItem(0, ITEM_STRENGTH, 5),
                NewItem(0, ITEM_EXP, 100),
                NewItem(0, 5),
                NewItem(0, 6),
                NewItem(0, Gold, 0),
                NewItem(0, Gold),
            ]
        );
        GainItemProc.Instance.OnGainItemList(gains);
        Assert.Equal("", Lua("return shown"));
        // The first call had no UIView and showed nothing; with one present the same gains appear.
        // The unlock event adds nothing, and neither do the gains once the view's node is
        // inactive.
        var view = new Node("view").Add<UIView>();
        GainItemProc.Instance.OnGainItemList(gains);
        GainItemProc.Instance.OnGainItemList(new(EVENT_ITEM_UNLOCK, 0, [NewItem(0, Gold)]));
        Assert.Equal($"{ITEM_STRENGTH} {Gold} 55", Lua("return shown"));
        view.Node.Active = false;
        GainItemProc.Instance.OnGainItemList(gains);
        Assert.Equal($"{ITEM_STRENGTH} {Gold} 55", Lua("return shown"));
    }
}
