/*
 * Checks how pushed records find their place in the tree of user, items, heroes, attributes and
 * variables. DataTreeNodeUtils looks for the node whose id is the record's Pid and adds, updates
 * or removes the record below it, while system variables and tables need no user. Other tests
 * cover failing listeners, a logout in the middle of a push, and nodes and variable lists used
 * without a push. Witness and Ear collect what is reported, so the tests can compare events as
 * well as contents.
 */
namespace Orvel.Tests;

/// <summary>Where pushed records end up.</summary>
public class RecordTreeTests : KnownUser
{
    /// <summary>
    /// Id and Idx are the same, and the owner is user 7 unless a test names another parent.
    /// </summary>
    static Entity.Variable Var(int idx, long pid = 7, int value = 1) =>
        new()
        {
            Id = idx,
            Pid = pid,
            Idx = idx,
            Val32 = value,
        };

    [Fact]
    public void Without_a_user_only_tables_and_server_variables_are_taken()
    {
        // With OBJECT_SYSTEM as the owner the variable goes to the client's server list, but the
        // item in the same push has no user to go to and is dropped.
        Push(
            0,
            OBJECT_SYSTEM,
            Var(10, 2),
            new Entity.Item
            {
                Id = 1,
                Idx = Gold,
                Num = 5,
            }
        );
        Assert.Equal((1, 0), (GameContext.mClient!.mSysVarList.Count, self.mPackage.Count));
        // Neither owner 3 nor user 99 is known here, so these variables end up in no list.
        Push(0, 3, Var(11, 3));
        Push(99, 0, Var(12, 99));
        Assert.Equal((1, 0), (GameContext.mClient.mSysVarList.Count, self.mVar.Count));

        var table = new Config.LPLevel
        {
            Item =
            {
                new LPLevelRow { Cate = 1, Point = 5 },
            },
        };
        // A table is taken without a user. The lookup with a score of 9 then finds the row that
        // starts at 5.
        Push(
            0,
            0,
            new Entity.Config { Idx = CFG_LP_LEVEL, Data = Google.Protobuf.MessageExtensions.ToByteString(table) }
        );
        Assert.Equal(5, ItemLevelPoint.Instance.FindByCateAndScore(1, 9)!.Point);
    }

    [Fact]
    public void A_bad_record_or_listener_costs_the_others_nothing()
    {
        var heard = new List<int>();
        // The throwing listener is added first, so the second hears something only if the
        // exception is caught for each listener separately.
        self.mVar.AddListener(new Ear(_ => throw new InvalidOperationException("deaf")));
        self.mVar.AddListener(new Ear(ev => heard.Add(ev.idx)));
        // The string travels as a variable whose bytes cannot be parsed. It is logged with its
        // type, and the record after it is still handled.
        Push(Var(10), "no record", Var(11));
        Assert.Equal([10, 11], heard);
        Assert.Contains(log.Errors, line => line.Contains("type 1004"));
    }

    [Fact]
    public void What_a_push_still_brings_once_a_listener_has_logged_out_is_dropped()
    {
        Lua("told = 0 GetAnyNotifier.AddLuaListener(function() told = told + 1 end, nil)");
        // The logout happens while the first record is being reported. The coins behind it must
        // not land in the bag, and the Lua listener that counts finished pushes must not be
        // called.
        self.mVar.AddListener(new Ear(_ => GameContext.mClient!.ReturnToLogin()));
        Entity.Item coins = NewItem(1, Gold, 5).src;
        coins.Pid = 7;
        Push(Var(10), coins);
        Assert.Equal((0, 0, 0L), (self.mVar.Count, self.mPackage.Count, Lua("return told")));
    }

    sealed class Ear(Action<GameVariableList.VarUpdateEvent> hear) : GameVariableList.Listener
    {
        public void OnVariableEvent(GameVariableList.VarUpdateEvent ev) => hear(ev);
    }

    [Fact]
    public void Records_below_items_and_heroes_are_added_there_updated_and_removed()
    {
        Push(
            new Entity.Item
            {
                Id = 1,
                Idx = Sword,
                Pid = 7,
                Num = 1,
                Attr =
                {
                    new Entity.Attr
                    {
                        Id = 100,
                        Pid = 1,
                        Type = 200,
                        Lvl = 3,
                    },
                },
            },
            new Entity.Role
            {
                Id = 20,
                Pid = 7,
                Cls = 105,
            }
        );
        var sword = self.mPackage.FindByID(1)!;
        // The attribute came inside the item's record and became a node of its own; the list in
        // the record is empty afterwards, so the attribute is not held twice.
        Assert.Equal((3, 0), (sword.GetLvl(200), sword.src.Attr.Count));

        var seen = new List<string>();
        self.AddListener(new Witness(seen));
        // Pid picks the place: 1 is the sword, 20 the hero, and 100 the attribute that already
        // hangs below the sword. Each of the three records is reported to the user's listener
        // once.
        Push(
            new Entity.Attr
            {
                Id = 100,
                Pid = 1,
                Type = 200,
                Lvl = 4,
            },
            Var(1150001001, 20),
            new Entity.Attr
            {
                Id = 101,
                Pid = 100,
                Type = 9,
                Lvl = 1,
            }
        );
        Assert.Equal((4, 1, 3), (sword.GetLvl(200), self.lstRoles.At(0)!.mVar.Count, seen.Count));
        Assert.Equal(1, sword.FindAttrByType(200)!.GetLvl(9));

        // Removing attribute 100 takes it off the sword along with the attribute below it. A
        // record whose parent is unknown is logged as a warning and dropped.
        Push(
            new Entity.Attr
            {
                Id = 100,
                Pid = 1,
                Status = OBJECT_STATUS_REMOVED,
            },
            Var(5, 12345)
        );
        Assert.Empty(sword.GetAllAttr());
        Assert.Contains("No node parent found:12345", log.Warnings);
    }

    sealed class Witness(List<string> seen) : GameUser.Listener
    {
        public void OnUserUpdate(UserDef.UserUpdateEvent uev) { }

        public void OnUserTreeNodeUpdate(UserDef.UserSubNodeUpdateEvent uev) => seen.Add($"{uev.NodeType}");
    }

    [Fact]
    public void Nodes_refuse_their_own_id_and_search_in_depth()
    {
        GameVariable root = new(Var(1)),
            child = new(Var(2)),
            deep = new(Var(3)),
            last = new(Var(3));
        // A node may not hang below one with its own id; the attempt is logged as an error.
        DataTreeNodeUtils.SetParent(new GameVariable(Var(1)), root);
        Assert.Equal("Error @ SetParent: id dup", Assert.Single(log.Errors));
        DataTreeNodeUtils.SetParent(child, root);
        child._AddChild(deep);
        root._AddChild(last);
        // Two nodes have id 3. The search goes down into the first child before it looks at the
        // next one, so it finds the deeper node.
        Assert.Same(deep, root.FindChildByID(3));
        root.RemoveOneChild(child, true);
        Assert.Same(last, Assert.Single(root.lstChild!));
    }

    [Fact]
    public void Variables_are_kept_by_index_and_report_their_former_value()
    {
        var changes = new List<(int Result, int Now, int? Was)>();
        var list = self.mVar;
        list.AddListener(new Ear(ev => changes.Add((ev.nResult, ev.var.src.Val32, ev.var_old?.src.Val32))));
        // The first push has no former value, the identical second one reports nothing, and the
        // third reports 2 together with the former 1.
        Push(Var(10), Var(10), Var(10, 7, 2));
        Assert.Equal([(1, 1, null), (2, 2, 1)], changes);

        // Setting the 32-bit value replaces the whole variable: the 64-bit part becomes 0 and the
        // text empty. The default of -1 is not used, because the variable exists. Values set here
        // reach no listener, so the count of changes stays at 2.
        list.SetVarComplex(10, 5, 6, "x");
        list.SetVar32(10, 3);
        Assert.Equal(3, list.GetVariableNum(10, 0));
        Assert.Equal(0L, list.GetVariableNum64(10, -1));
        Assert.Equal("", list.GetVariableString(10));
        Assert.Equal(2, changes.Count);
        list.Clear();
        Assert.Null(list.FindByIdx(10));
    }
}
