/*
 * Runs the three kinds of things a hero can collect: drops in mItemDropMgr, usable items in
 * mPickableUsableItemObjMgr and fliers in lstFlys. The constructor loads the tables, puts a coin
 * template into the file cache, enters the fight and makes fighter 1 the hero to whom things come.
 * Most tests then call DoUpdate by hand with chosen step lengths, so times and positions can be
 * worked out exactly. Tests that depend on components of nodes also step the engine, before the
 * manager moves the flier.
 */
namespace Orvel.Tests;

/// <summary>What enemies drop, and what lies about to be picked up.</summary>
public sealed class DropTests : FightState
{
    /// <summary>
    /// Row 1 throws its item with speed (0, 4, 1) under a gravity of -10 and without damping. Row 3
    /// gives no speed of its own but a damping of 0.5. Row 4 is the box, for which no template is
    /// loaded.
    /// </summary>
    const string Rows = "idx\n1\tgold\t0,4,1\t\t-10\t0\t10\n3\tgold\t0,0,0\t\t-9.8\t0.5\t10\n4\tbox";
    /// <summary>
    /// Row 7 names no effect, while row 9 names the effect gong. A test that spawns item 9
    /// registers that effect first.
    /// </summary>
    const string Usable =
        "idx\n7\t0\ttea\t0\t\t\t\t0\t0\t0\t0\t2\t0\t\t\t\t\t\n9\t0\tgong\t0\t\tgong\t\t0\t0\t0\t0\t2\t0\t\t\t\t\t";
    const int Gold = 501001;
    const int Piece = 11;
    const int Other = 12;
    const int Filtered = 13;
    const int Rated = 14;

    readonly PlayerObj self;

    public DropTests()
        : base(
            ("ItemDropParams", Rows),
            ("BattleUsableItemBase", Usable),
            ("Ustate", """<All><Ustate id="9" MaxOverlap="20"/></All>""")
        )
    {
        new Node("ItemDropRoot").Add<ItemDropRoot>();
        // The template is found in two steps: the zip lies in the cache under the path of the
        // bundle, and the index entry below leads from the name dropitem/Drop_coin to it. The node
        // needs the ItemDropObj component to work as a drop.
        LocalFileUtils.CacheFileLocal(
            "/effect/coin.bytes",
            Zip(("coin.node.json", """{ "name": "Drop_coin", "components": [ { "type": "ItemDropObj" } ] }"""))
        );
        EffectResourceMgr.Instance.AppendResIndex("dropitem/Drop_coin", "coin", "coin");
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow { Idx = Gold },
                    new ItemBaseRow { Idx = Piece, Subclass = 11 },
                    new ItemBaseRow { Idx = Other },
                    new ItemBaseRow { Idx = Filtered, Type = 4 },
                    new ItemBaseRow { Idx = Rated },
                },
            }
        );
        Enter();
        self = Fighter(1, 1);
        fight.mBattleUserSelf.SetCurPlayer(self);
        Frames(10);
    }

    ItemDropMgr Drops => fight.mItemDropMgr;

    [Fact]
    public void A_coin_that_a_script_lays_down_waits_for_the_hero_or_for_its_time()
    {
        // The loop runs for z = 3 and z = 9 and so lays down two coins, in this order. Calling
        // _HitGround at once skips their flight.
        Lua("for z = 3, 9, 6 do Battle.Cur:SpawnDropGold(1, Vector3.new(0, 0, z), 0):_HitGround() end");
        var (near, far) = (Drops.lstDrops[0], Drops.lstDrops[1]);
        Drops.DoUpdate(0.1f);
        Assert.Equal((true, new(0, 0, 3)), (near.Active, near.Node.Position));

        // The hero is now half a metre from the near coin and 6.5 m from the far one, so only the
        // near one is collected.
        self.SetPos(new(0, 0, 2.5f));
        Drops.DoUpdate(0.1f);
        Assert.Equal((false, ItemDropObj.Status.ground), (near.Active, far.eStatus));

        // A single step as long as the whole waiting time is enough to send the far coin to the
        // hero, who is still out of reach.
        Drops.DoUpdate(ClientSettings.fItemAutoCollectEllapse);
        Assert.Equal(ItemDropObj.Status.collect_fly, far.eStatus);
    }

    [Fact]
    public void An_unknown_item_or_one_without_a_template_does_not_drop()
    {
        Assert.Null(Drops.SpawnItem(99, default, 0));
        Assert.Null(Drops.SpawnItem(Other, default, 0)); // boxes have no template
    }

    [Fact]
    public void A_coin_flies_up_falls_comes_to_the_hero_and_is_reused()
    {
        var coin = Drops.SpawnItem(Gold, new(0, 1, 3), 90)!;
        // The speed (0, 4, 1) of row 1 is turned by the face of 90 degrees, which takes z to x.
        Near(new(1, 4, 0), coin.vSpeed);
        Drops.DoUpdate(0.1f);
        // The coin moves with its old speed before gravity changes it: 1 + 4 * 0.1 = 1.4. The
        // other order would give 1 + 3 * 0.1 = 1.3. Afterwards the upward speed is 4 - 10 * 0.1 =
        // 3.
        Near(new(0.1f, 1.4f, 3), coin.Node.Position);
        Near(new(1, 3, 0), coin.vSpeed);
        // Moved on in the same way, the coin would be at a height of 0.5 after ten steps in all
        // and at -0.1 after eleven. It therefore lands in the last step of this loop and must
        // already be on its way to the hero.
        for (int i = 0; i < 10; i++)
            Drops.DoUpdate(0.1f);
        Assert.Equal(ItemDropObj.Status.collect_fly, coin.eStatus);
        for (int i = 0; i < 6; i++)
            Drops.DoUpdate(0.1f);
        Assert.Equal((0, false), (Drops.lstDrops.Count, coin.Node.Active));

        // The collected coin is taken again for the next drop. It is in use after that, so one
        // more drop needs an object of its own.
        Assert.Same(coin, Drops.SpawnItem(Gold, new(0, 1, 3), 0));
        Assert.NotSame(coin, Drops.SpawnItem(Gold, new(0, 1, 3), 0)!);
    }

    [Fact]
    public void All_drops_can_be_picked_one_in_each_step()
    {
        for (int i = 0; i < 2; i++)
            Drops.SpawnItem(Gold, new(0, 1, 3), 0);
        Drops.ForcePickAll();
        // The steps have no length, so picking must not depend on time that passes.
        Drops.DoUpdate(0);
        Assert.Single(Drops.lstDrops); // each step picks one
        Drops.DoUpdate(0);
        Assert.Empty(Drops.lstDrops);
    }

    [Fact]
    public void A_drop_is_slowed_down_by_its_damping()
    {
        var piece = Drops.SpawnItem(Piece, new(0, 1, 3), 0)!;
        // The item has no speed of its own, so some is added for the damping to work on.
        piece.AddSpeed(new(2, 0, 0));
        Drops.DoUpdate(0.03f);
        Near(new(1, 0, 0), piece.vSpeed); // half of it is damped; -9.8 is no whole number, so there is no gravity
    }

    /// <summary>
    /// Allows a millimetre of distance, since positions and speeds are sums of rounded floats.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"expected {expected}, not {actual}");

    [Fact]
    public void Planned_drops_fall_with_their_NPC()
    {
        // The hero plays the killed character here. Both entries for number 1 drop and leave the
        // plan, and the entry for number 2 stays for its own NPC.
        Drops.lstItemDropNPCSpecific.AddRange([new(1, Gold), new(2, Gold), new(1, Gold)]);
        Drops.ProcDropOnNPCKill(self);
        Assert.Equal(
            (2, new ItemDropMgr.ItemDropByNPC(2, Gold)),
            (Drops.lstDrops.Count, Drops.lstItemDropNPCSpecific.Single())
        );
    }

    [Fact]
    public void A_boss_drops_once_and_nothing_that_the_stage_gives_for_sure()
    {
        ItemGroupConf.Instance.SetGroupConf(
            new()
            {
                Item =
                {
                    new ItemGroupRow
                    {
                        // Lowest and highest number are equal, so chance has no part in how many
                        // pieces stage 7 gives. They have to come out as single pieces, MAX_SPLIT
                        // of them.
                        Evt = Codes.EVENT_SCENE_PASS_N,
                        ArgA = 7,
                        ItemIdx = Piece,
                        ItemNumMin = 8,
                        ItemNumMax = 8,
                    },
                    new ItemGroupRow
                    {
                        Evt = Codes.EVENT_SCENE_PASS_N,
                        ArgA = 7,
                        ItemIdx = Filtered,
                        ItemNumMin = 1,
                        ItemNumMax = 1,
                    },
                },
            }
        );
        Assert.Equal(
            ItemDropMgr.MAX_SPLIT,
            Drops._GetFixedAwards(7).Count(static piece => piece is { idx: Piece, num: 1 })
        );
        // Only Gold may remain of these four: Piece and Filtered stand in the group rows above,
        // and 99 has no item row.
        var rewards = new ItemContainer();
        foreach (int idx in (int[])[Gold, Piece, Filtered, 99])
            rewards.Add(
                new Item(
                    new()
                    {
                        Id = idx,
                        Idx = idx,
                        Num = 1,
                    }
                )
            );
        Drops.DoBossItemDrops(default, 0, rewards);
        // The repeated call must add nothing, or Single below would find two drops.
        Drops.DoBossItemDrops(default, 0, rewards);
        Assert.Equal(Gold, Drops.lstDrops.Single().nItemIdx);
    }

    [Fact]
    public void An_award_is_split_into_at_most_as_many_pieces_as_asked_for()
    {
        // All splits share this list, which is cleared before each of them. A list that Split
        // returns is therefore good only until the next call.
        var pieces = new List<int>();
        List<int> Split(int n, int m)
        {
            pieces.Clear();
            Drops._SplitInt(n, m, pieces);
            return pieces;
        }
        // Three can fill only three of the ten pieces, because no piece may be empty. For the same
        // reason zero gives no piece at all.
        Assert.Equal([1, 1, 1], Split(3, 10));
        Assert.Empty(Split(0, 10));
        // The sizes of the pieces are not fixed, so many splits are checked against the rules
        // alone: the sum stays 20, there are at most ten pieces, and each is above zero.
        for (int i = 0; i < 50; i++)
        {
            Split(20, 10);
            Assert.True(
                pieces.Sum() == 20 && pieces.Count <= 10 && pieces.TrueForAll(static piece => piece > 0),
                string.Join(' ', pieces)
            );
        }
    }

    [Fact]
    public void Planned_drops_go_to_NPCs_by_their_weight_or_without_weights_to_the_last()
    {
        List<ItemDropMgr.NPCBrief> npcs = [new() { sn = 1 }, new() { sn = 2 }, new() { sn = 3 }];
        // Without any weight the last NPC is chosen, and an empty list gives null.
        Assert.Equal((3, null), (Drops._RandomizeNPC(npcs)!.sn, Drops._RandomizeNPC([])));
        // Only NPC 2 has a weight now, which makes the random choice certain. The three Gold and
        // the one Piece become four entries, one for each single item.
        npcs[1].weight = 2;
        var into = new List<ItemDropMgr.ItemDropByNPC>();
        Drops._RandomizeDrops(npcs, [new(Gold, 3), new(Piece, 1)], into);
        Assert.Equal([new(2, Gold), new(2, Gold), new(2, Gold), new(2, Piece)], into);
    }

    [Fact]
    public void A_usable_item_needs_a_row_and_ground_below_it()
    {
        var items = fight.mPickableUsableItemObjMgr!;
        Assert.Null(items.SpawnItem(7, 1, new(900, 0, 0))); // no ground there
        Assert.Null(items.SpawnItem(8, 1, default));
        Assert.Contains(log.Errors, static line => line.Contains("usable item 8"));
    }

    [Fact]
    public void A_usable_item_waits_until_the_hero_is_near_and_has_room()
    {
        var items = fight.mPickableUsableItemObjMgr!;
        var bag = Battle.BattleUsableItemMgr!;
        // The item is spawned 30 m up and must be put on the ground at height 0. Half a metre to
        // the side is near enough for the hero to take it.
        var item = items.SpawnItem(7, 2, self.GetPos() + new Vector3(0.5f, 30, 0))!;
        Near(self.GetPos() with { X = self.GetPos().X + 0.5f, Y = 0 }, item.GetPos());
        // These steps make 0.98 s, in which the item may not be taken yet. The ten after them lead
        // to 1.18 s, so the wait ends in between.
        for (int i = 0; i < 49; i++)
            items.DoUpdate(0.02f);
        Assert.Equal(0, bag.GetItemNum(7));
        for (int i = 0; i < 10; i++)
            items.DoUpdate(0.02f);
        Assert.Equal((2, 0), (bag.GetItemNum(7), items.lstItems.Count));

        // The bag is full: the item stays, unless it is attracted to the hero.
        item = items.SpawnItem(7, 1, self.GetPos())!;
        for (int i = 0; i < 99; i++)
            items.DoUpdate(0.02f);
        Assert.False(item.bWaitDestroy);
        // Attraction works from 99 m away and takes about two seconds: after 1.98 s the item is
        // still there, and after 2.01 s it is gone. The bag stays at two, so the item is used up
        // without being added.
        item.SetPos(new(0, 0, 99));
        item.AttractToPlayerSelf(self);
        for (int i = 0; i < 99; i++)
            items.DoUpdate(0.02f);
        Assert.Single(items.lstItems);
        items.DoUpdate(0.03f);
        Assert.Equal((2, 0), (bag.GetItemNum(7), items.lstItems.Count));
    }

    [Fact]
    public void A_template_that_is_no_item_leaves_nothing_in_the_stage()
    {
        var plain = new Node("plain");
        // The template lacks the component of an item, so spawning must give null and log the row.
        // Afterwards the template itself has to be the only root node named plain.
        PlayerResMgr.Cur!.pfPickObj = plain;
        Assert.Null(fight.mPickableUsableItemObjMgr!.SpawnItem(7, 1, default));
        engine.Step(Frame);
        List<Node> stage = [];
        Scenes.Roots(stage);
        Assert.Same(plain, Assert.Single(stage, static node => node.Name == "plain"));
        Assert.Contains(log.Errors, static line => line.Contains("usable item 7"));
    }

    [Fact]
    public void An_item_that_a_script_has_stopped_moves_when_it_lies_there_again()
    {
        Effect("gong", """{ "components": [ { "type": "EfObj" }, { "type": "ClipPlayer" } ] }""");
        var items = fight.mPickableUsableItemObjMgr!;
        // Keeps the player of the first round. The second round has to get the same one, which
        // shows that the effect was reused, and it must be active although the script stopped it
        // before ReleaseAll.
        ClipPlayer? first = null;
        for (int i = 0; i < 2; i++)
        {
            var item = items.SpawnItem(9, 1, default)!;
            var player = item.Node.Below<ClipPlayer>()!;
            Assert.Same(first ??= player, player);
            Assert.True(player.Active);
            item.StopAnimation();
            items.ReleaseAll();
            engine.Step(0.02f);
        }
    }

    [Fact]
    public void The_effect_of_an_item_keeps_time_when_a_frame_has_several_steps()
    {
        // The long life span keeps the effect alive for the whole test, and the item lies far from
        // the hero so that nobody picks it up.
        Effect("gong", """{ "components": [ { "type": "EfObj", "fLifeSpan": 99 } ] }""");
        var effect = fight.mPickableUsableItemObjMgr!.SpawnItem(9, 1, new(9, 0, 9))!.Node.Below<EfObj>()!;
        // Each frame is two and a half times as long as the longest logic step, so it has to be
        // divided. Ten frames of 0.25 s must add up to 2.5 s for the effect, neither one step per
        // frame nor a whole frame per step.
        Frames(10, 2.5f * ClientSettings.fBattleLogicUpdateMaxIntervalPerIterate);
        Assert.Equal(2.5f, effect.fTimeEllaps, 0.001f);
    }

    [Fact]
    public void A_flier_is_thrown_up_and_collected_where_it_is_wanted()
    {
        // Starts with a speed of 2 upwards and is drawn towards its goal at z = 3 once 0.1 s have
        // passed.
        var flier = new Node("flier").Add<PickFlyObj>();
        flier.trFollow = new Node("to") { Position = new(0, 0, 3) };
        flier.frSpeed.Set(2);
        flier.frAttractTime.Set(0.1f);
        flier.fAttractForce = 40;
        flier.mEndParam = new() { plTarget = self, nUstateID = 9 };
        Drops.lstFlys.Add(flier);
        // The engine step comes first because it gives the flier its starting speed. The manager
        // then moves it by 2 * 0.02 = 0.04.
        engine.Step(0.02f);
        Near(new(0, 2, 0), flier.vCurSpeed);
        Drops.DoUpdate(0.02f);
        Near(new(0, 0.04f, 0), flier.Node.Position);
        // The limit of 200 steps, or 4 s, keeps the test from hanging if the flier never arrives.
        for (int i = 0; i < 200 && !flier.bIsEnded; i++)
        {
            engine.Step(0.02f);
            Drops.DoUpdate(0.02f);
        }
        // An ended flier leaves the list and can be grabbed again by the name of its node. Its end
        // parameter is cleared, so it no longer holds on to the old target.
        Assert.Equal((true, 0, flier), (flier.bIsEnded, Drops.lstFlys.Count, Drops._GrabFlyerFromRecycleList("flier")));
        Assert.Null(flier.mEndParam);

        // The second flight must begin like the first. Speed or time left over from the first
        // would give another height than 0.04, or end the flight at once.
        flier.Node.Position = default;
        flier.Node.Active = true;
        Drops.lstFlys.Add(flier);
        engine.Step(0.02f);
        Drops.DoUpdate(0.02f);
        Near(new(0, 0.04f, 0), flier.Node.Position);
        Assert.Single(Drops.lstFlys);
    }

    [Fact]
    public void Fliers_that_arrive_together_are_each_collected_once()
    {
        for (int flight = 1; flight <= 2; flight++)
        {
            for (int i = 0; i < 4; i++)
            {
                // The first flight finds nothing to reuse and builds four fliers, and the second
                // can take those from the recycle list.
                var flier = Drops._GrabFlyerFromRecycleList("flier") ?? new Node("flier").Add<PickFlyObj>();
                flier.trFollow = self.Node;
                flier.mEndParam = new()
                {
                    plTarget = self,
                    nUstateID = 9,
                    fUstateDur = 99,
                    nUstateStack = 1,
                };
                // All four start where they want to go, so several can end in the same update and
                // be removed from the list while it is being worked through.
                flier.Node.Position = self.GetPos();
                flier.Node.Active = true;
                Drops.lstFlys.Add(flier);
            }
            for (int i = 0; i < 20; i++)
            {
                engine.Step(0.02f);
                Drops.DoUpdate(0.02f);
            }
            Assert.Empty(Drops.lstFlys);
            // Each flier adds one overlap, which makes 4 and then 8. MaxOverlap is 20 and the
            // state lasts 99 s, so neither hides a flier that counts twice or not at all.
            Assert.Equal(4 * flight, self.mUstateMgr!.Find(9)!.Overlap);
        }
    }
}
