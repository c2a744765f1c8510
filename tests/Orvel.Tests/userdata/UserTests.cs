/*
 * Checks how the player object follows the server's data: which hero plays, what listeners are
 * told, which items are worn, and how a user is copied or turned into bytes. Data enters through
 * SetUser, which loads a whole record, or through Push, which delivers single entities to the
 * loaded player. Results are read from the object itself, from listeners that write into a list,
 * and from Sent(), which gives the events that went out to the server. The small factories at the
 * top build records whose ids depend on owner and slot, so pushing the same slot or level again
 * updates one record.
 */
namespace Orvel.Tests;

/// <summary>The player, other players, and their heroes.</summary>
public class UserTests : KnownUser
{
    static Entity.Role Role(long id, int cls) =>
        new()
        {
            Id = id,
            Pid = 7,
            Cls = cls,
        };

    /// <summary>
    /// The id comes from owner and field: slot 5 of hero 20 has id 20005 whatever it holds, so a
    /// later push for that slot replaces the earlier one. An item of 0 empties the slot. The owner
    /// may be the player (7) or a hero.
    /// </summary>
    static Entity.Variable Slot(int field, long item, long owner) =>
        new()
        {
            Id = owner * 1000 + field,
            Pid = owner,
            Idx = VARIABLE_SEGMENT_ITEM_ARMED + field,
            Val64 = item,
        };

    /// <summary>
    /// The owner is part of the id, giving 507 for the player and 520 for hero 20, so their levels
    /// don't overwrite each other.
    /// </summary>
    static Entity.Attr Level(int lvl, long owner = 7) =>
        new()
        {
            Id = owner + 500,
            Pid = owner,
            Type = ATTR_UPGRADE_LEVEL,
            Lvl = lvl,
        };

    [Theory]
    [InlineData(0, 20, 20)] // none was chosen, so the first one is stored as the choice
    [InlineData(5, 20, 5)] // the chosen hero is gone, and the choice stays stored
    public void The_first_hero_plays_when_the_chosen_one_is_missing(long chosen, long plays, long kept)
    {
        // Hero 21 is listed before 20, yet 20 is expected to play: the first hero isn't simply the
        // first in the record.
        var record = new Entity.User { Id = 7, Role = { Role(21, 106), Role(20, 105) } };
        // With 0 the variable is left out altogether, so this is a player who has never chosen.
        if (chosen != 0)
            record.Variable.Add(new Entity.Variable { Idx = VARIABLE_USER_ROLE_CURRENT, Val64 = chosen });
        self.SetUser(record);
        Assert.Equal(
            (plays, kept, true),
            (self.mRole!.RoleID, self.mVar.GetVariableNum64(VARIABLE_USER_ROLE_CURRENT, 0), self.bLoadComplete)
        );
        // The replacement is reported to the server in both cases, even where the stored choice
        // stays 5. The event carries the hero's class in ArgB and his id in Arg64.
        Assert.Equal(
            [
                new Entity.Event
                {
                    Idx = EVENT_VARIABLE_SET,
                    ArgA = VARIABLE_USER_ROLE_CURRENT,
                    ArgB = 105,
                    Arg64 = 20,
                },
            ],
            Sent()
        );
        // Now the server itself names hero 21. He takes over at once, and nothing is sent back, or
        // the two sides would answer each other.
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = VARIABLE_USER_ROLE_CURRENT,
                Val64 = 21,
            }
        );
        Assert.Equal((106, 0), (self.mRole.RoleCls, Sent().Length));
    }

    [Fact]
    public void A_pushed_hero_replaces_the_old_one_and_keeps_what_the_push_omitted()
    {
        self.SetUser(
            new()
            {
                Id = 7,
                Role =
                {
                    new Entity.Role
                    {
                        Id = 20,
                        Pid = 7,
                        Cls = 105,
                        Attr = { Level(4, 20) },
                        Variable = { Slot(1, 1, 20) },
                    },
                },
            }
        );
        var before = self.mRole;
        // The pushed role has neither level nor slots. A new object takes the old one's place in
        // the list and as mRole, and the level 4 and the one variable must be carried over to it.
        // A reference taken earlier, like before, is then stale.
        Push(Role(20, 105));
        Assert.NotSame(before, self.mRole);
        Assert.Same(self.lstRoles.At(0), self.mRole);
        Assert.Equal((4, 1, 1), (self.mRole!.RoleLvl, self.mRole.mVar.Count, self.lstRoles.Count));

        // Even after the hero's removal is pushed, mRole still gives an object with his level, so
        // code that uses it isn't left with null.
        Push(
            new Entity.Role
            {
                Id = 20,
                Pid = 7,
                Status = OBJECT_STATUS_REMOVED,
            }
        );
        Assert.Equal(4, self.mRole.RoleLvl);
    }

    [Fact]
    public void Only_a_rise_of_the_players_level_is_reported()
    {
        var told = new List<(int From, int To)>();
        self.AddListener(new Ear(told));
        // The first level only sets the starting point and isn't reported.
        Push(Level(5));
        // Starting from 5: 6 is told as (5, 6), the second 6 is no change, 4 is a fall and stays
        // silent but becomes the new base, so 5 is told as (4, 5).
        Push(Level(6), Level(6), Level(4), Level(5));
        Assert.Equal([(5, 6), (4, 5)], told);
        Assert.Equal(5, self.UserLvl);
    }

    sealed class Ear(List<(int, int)> told) : GameUser.Listener
    {
        /// <summary>
        /// Reads both levels during the call. nLastNotifyLvl must still hold the old level at that
        /// time, so it may be updated only after the listeners have run.
        /// </summary>
        public void OnUserUpdate(UserDef.UserUpdateEvent uev) => told.Add((uev.usr.nLastNotifyLvl, uev.usr.UserLvl));

        public void OnUserTreeNodeUpdate(UserDef.UserSubNodeUpdateEvent uev) { }
    }

    [Fact]
    public void The_server_moves_the_player_to_another_scene()
    {
        // Stands in for the client's Lua entry point and keeps the scene number it was given.
        Lua("ClientLua = { RecvChangeSceneWithNoGameMode = function(v) scene = v.src.val_32 end }");
        // With Val64 left at 0 the variable is only stored and no script is called. The second
        // push has Val64 set to 1, and that one moves the player.
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = VARIABLE_USER_SCENE,
                Val32 = 1001,
            }
        );
        Assert.Null(Lua("return scene"));
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = VARIABLE_USER_SCENE,
                Val32 = 1002,
                Val64 = 1,
            }
        );
        Assert.Equal(1002L, Lua("return scene"));
    }

    /// <summary>
    /// A user without a login stamp gets the large fixed number. A login with no logout, or with an
    /// earlier one (900 against 1000), means online and gives 0. A logout at 1300 gives 1300 - 1000
    /// = 300.
    /// </summary>
    [Theory]
    [InlineData(null, null, 99999999)]
    [InlineData(1000, null, 0)]
    [InlineData(1000, 900, 0)]
    [InlineData(1000, 1300, 300)]
    public void A_user_whose_logout_is_later_than_his_login_is_offline(int? login, int? logout, int seconds)
    {
        // Null means that the variable is never pushed, which isn't the same as a stamp of 0.
        if (login is { } came)
            Push(
                new Entity.Variable
                {
                    Pid = 7,
                    Idx = VARIABLE_USER_LOGIN,
                    Stamp = came,
                }
            );
        if (logout is { } left)
            Push(
                new Entity.Variable
                {
                    Pid = 7,
                    Idx = VARIABLE_USER_LOGOUT,
                    Stamp = left,
                }
            );
        Assert.Equal(seconds, self.GetOfflineSeconds());
    }

    /// <summary>Three swords, of which the user wears 1 and 2 has expired, and a hero.</summary>
    void GiveSwords()
    {
        // The clock is set to the very second at which item 2 expires, and that already counts as
        // expired.
        GameTime.SyncTime(1000, 0);
        Push(
            new Entity.Item
            {
                Id = 1,
                Idx = Sword,
                Pid = 7,
                Num = 1,
            },
            new Entity.Item
            {
                Id = 2,
                Idx = Sword,
                Pid = 7,
                Num = 1,
                Expiretime = 1000,
            },
            new Entity.Item
            {
                Id = 3,
                Idx = Sword,
                Pid = 7,
                Num = 1,
            },
            Role(20, 105),
            Slot(2, 1, 7)
        );
    }

    [Fact]
    public void The_slots_of_a_user_name_the_items_that_he_wears()
    {
        GiveSwords();
        // The result has one entry for each slot from 1 to 3, with null where nothing is worn, so
        // a position still tells the slot.
        Assert.Equal([null, 1L, null], self.GetEquipItems(1, 3, false).Select(item => item?.id));
        // Item 1 is left out because it is worn. The expired item 2 is still listed.
        Assert.Equal([2, 3], self.GetUnEquipItemsBySubClass(11, 11).Select(item => item.id));
    }

    [Fact]
    public void The_slots_of_a_hero_name_the_items_that_he_wears_and_an_expired_one_is_taken_off()
    {
        GiveSwords();
        var role = self.lstRoles.At(0)!;
        var heard = new List<long?>();
        role.AddListener(new Wearer(heard));
        // Slot 5 gets a good sword and slot 6 the expired one.
        Push(Slot(5, 3, 20), Slot(6, 2, 20));
        // Item 1 gives 0 although the player wears it: a hero looks only at his own slots, and 0
        // means that he doesn't wear the item.
        Assert.Equal(
            (3L, 5, 0),
            (
                role.GetItemByField(5)!.id,
                role.GetItemField(self.mPackage.FindByID(3)!),
                role.GetItemField(self.mPackage.FindByID(1)!)
            )
        );
        Assert.Null(role.GetItemByField(6));
        // The client asks the server to empty slot 6 of hero 20. It doesn't do so by itself: the
        // count below still includes both slots, though GetItemByField(6) already gives null.
        Assert.Equal(
            [
                new Entity.Event
                {
                    Idx = EVENT_ITEM_UNARM,
                    ArgA = 6,
                    Pid = 20,
                },
            ],
            Sent()
        );
        Assert.Equal(2, role.GetAllEquipItems().Count);

        // Emptying slot 5 tells the listeners which item left it, hence the last 3 in heard. Item
        // 999 isn't in the bag, so it adds nothing to heard and is logged as an error.
        Push(Slot(5, 0, 20), Slot(5, 999, 20));
        Assert.Equal([3L, 2L, 3L], heard);
        Assert.Contains("Item not found whene field updated:999", log.Errors);
    }

    sealed class Wearer(List<long?> heard) : GameRole.Listener
    {
        /// <summary>
        /// Keeps null when an event has no item, so such a call would show up in the list too.
        /// </summary>
        public void OnRoleEvent(GameRole.GameRoleEvent ev) => heard.Add(ev.itm?.id);
    }

    /// <summary>
    /// Fills the parts that the copying tests look at: a name outside ASCII, levels of player and
    /// hero, an item with an attribute of its own, a worn slot and a team event.
    /// </summary>
    void SetWholeUser() =>
        self.SetUser(
            new()
            {
                Id = 7,
                Name = Google.Protobuf.ByteString.CopyFromUtf8("阿"),
                Role =
                {
                    new Entity.Role
                    {
                        Id = 20,
                        Pid = 7,
                        Cls = 105,
                        Attr = { Level(4, 20) },
                    },
                },
                Attr = { Level(9) },
                Item =
                {
                    new Entity.Item
                    {
                        Id = 1,
                        Idx = Sword,
                        Num = 1,
                        Attr =
                        {
                            new Entity.Attr
                            {
                                Id = 8,
                                Type = 200,
                                Lvl = 2,
                            },
                        },
                    },
                    new Entity.Item
                    {
                        Id = 2,
                        Idx = Gold,
                        Num = 9,
                    },
                },
                Variable =
                {
                    Slot(1, 1, 7),
                    new Entity.Variable { Idx = 10, Val32 = 1 },
                },
                Evt =
                {
                    new Entity.Event
                    {
                        Id = 5,
                        Idx = EVENT_ROLE_TEAM,
                        ArgA = 1,
                    },
                },
            }
        );

    [Fact]
    public void A_user_survives_as_bytes_whole_or_for_a_fight()
    {
        SetWholeUser();
        // Null options write everything. The checks below go down to the attribute inside item 1,
        // since nested records are easily lost on the way.
        var whole = PlayerUtils.ParseGameUser(PlayerUtils.SerializeGameUser(self, null));
        Assert.Equal("阿", whole.GetName());
        Assert.Equal(9, whole.UserLvl);
        Assert.Equal(4, whole.mRole!.RoleLvl);
        Assert.Equal(2, whole.mPackage.Count);
        Assert.Equal(2, whole.mPackage.FindByID(1)!.GetLvl(200));
        Assert.Equal(1, whole.mHeroSkillAssignMgr.Count);
        Assert.Equal(3, whole.mVar.Count); // one of them stores the chosen hero
        // With BattleOnly=1 just one of the two items is written. The second value checked here is
        // the name of a user without any data.
        var fighter = PlayerUtils.ParseGameUser(PlayerUtils.SerializeGameUser(self, new("BattleOnly=1")));
        Assert.Equal((1, "岚墨小子"), (fighter.mPackage.Count, new GameUser().GetName()));
    }

    [Fact]
    public void A_copy_of_a_user_has_records_of_its_own()
    {
        SetWholeUser();
        var copy = self.Clone();
        // The records are copied but not the state of loading: bLoadComplete is false and no hero
        // plays yet, although the list has him.
        Assert.Equal((2, 9, false), (copy.mPackage.Count, copy.UserLvl, copy.bLoadComplete));
        Assert.Null(copy.mRole);
        // The hero's parent has to be the copy, or changes made through him would reach the first
        // user.
        Assert.Same(copy, copy.lstRoles.At(0)!.mParentUser);
        // Emptying the first user must leave the copy's two items alone, which shows that the
        // package isn't shared.
        self.Clear();
        Assert.Equal((0, 0, 2), (self.mPackage.Count, self.lstRoles.Count, copy.mPackage.Count));
    }
}
