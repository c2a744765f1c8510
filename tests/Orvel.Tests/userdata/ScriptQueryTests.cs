/*
 * Runs short Lua queries against one fixed set of player data and compares the answers as text.
 * The constructor loads the player, pushes items, events and a hero, sets one transform recipe,
 * and last defines Lua globals for the queries to use. xUnit makes a new instance for every row of
 * the theory, so a row that changes something, such as adding a child to gold, starts from freshly
 * pushed data. The theory method runs the row's source and also demands that no error was logged.
 */
namespace Orvel.Tests;

/// <summary>What scripts ask about the player's things and about the tables, with lists of their own.</summary>
public class ScriptQueryTests : KnownUser
{
    public ScriptQueryTests()
    {
        self.SetUser(new() { Id = 7 });
        // The sword alone has Field 4, which the lookups by field rely on. The two events share
        // Idx 9 and differ in ArgA, so a query has to use both: (9, 2) must find event 31 and not
        // 30.
        Push(
            new Entity.Item
            {
                Id = 1,
                Pid = 7,
                Idx = Gold,
                Num = 50,
            },
            new Entity.Item
            {
                Id = 2,
                Pid = 7,
                Idx = Sword,
                Num = 1,
                Field = 4,
            },
            new Entity.Event
            {
                Id = 30,
                Pid = 7,
                Idx = 9,
                ArgA = 1,
                Arg64 = 2,
                Status = 12,
                Tag = 5,
            },
            new Entity.Event
            {
                Id = 31,
                Pid = 7,
                Idx = 9,
                ArgA = 2,
                Arg64 = 3,
                Status = 1,
            },
            new Entity.Role
            {
                Id = 40,
                Pid = 7,
                Cls = 105,
                Variable =
                {
                    new Entity.Variable
                    {
                        // The hero wears item 2, the sword, in slot 1. The queries that drop worn
                        // items from {gold, sword} therefore keep only the coins.
                        Id = 41,
                        Idx = VARIABLE_SEGMENT_ITEM_ARMED + 1,
                        Val64 = 2,
                    },
                },
            }
        );
        ItemTransformConf.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new ItemTransformRow
                    {
                        // Gold is both sources of this single recipe, and
                        // GetConfListBySrcItem(GOLD, 1) then counts 2: the row is found once for
                        // each source.
                        Id = 6,
                        Type = 1,
                        SrcIdxA = Gold,
                        SrcIdxB = Gold,
                        DstIdxA = Sword,
                        DstNumA1 = 2,
                    },
                },
            }
        );
        // This must follow the pushes, since gold and sword are looked up in the bag here and
        // would otherwise be nil. List turns a Lua table into a C# list.
        Lua(
            $"""
            GOLD, SWORD, me, List = {Gold}, {Sword}, UserSelf.Cur, ScriptInterface.ScriptContainers.NewListFromTable
            bag, events, kinds, recipes = me.mPackage, me.mUserEventMgr, ItemBaseConf.Instance, ItemTransformConf.Instance
            gold, sword = bag:FindByID(1), bag:FindByID(2)
            """
        );
    }

    /// <summary>
    /// The rows cover C# lists, read from l[0], and plain Lua tables, read from t[1]; the sorting
    /// and removing calls change either one in place. In the cost row, an idx and num alone give an
    /// item named "coinsx7", but once id 2 is added to src.item the first cost item is the player's
    /// own sword, the same object. A missing event id comes back as 0, as for Arg64 3.
    /// </summary>
    [Theory]
    [InlineData("local l = List{gold, sword} PlayerItemUtils.SortByItemIdx(l) return l[0].name", "sword")]
    [InlineData("local t = {gold, sword} PlayerItemUtils.SortByQuality(t, 0) return t[1].name", "sword")]
    [InlineData(
        "local t = {sword, gold} PlayerUtils.RemoveItemAlreadyEquiped(me, 1, t) return #t, t[1].name",
        "1 coins"
    )]
    [InlineData("return PlayerItemUtils.RemoveEquipedItemFromRoles({gold, sword}, me.lstRoles.lstRoles).Count", "1")]
    [InlineData(
        "return ItemGroupConf.Instance:GetRewardFromItemGroupList(List{config.ItemGroup.Item.new(), 'other'}).Count",
        "1"
    )]
    [InlineData("return events:GetUserEventByIdx(9, 1).Count, events:GetAUserEventByIdx(9, 2).src.id", "1 31")]
    [InlineData(
        "return events:GetItemStatus(2), events:GetPosByItemId(30), events:GetEventIdByArg64(2), events:GetEventIdByArg64(3)",
        "12 5 30 0"
    )]
    [InlineData(
        """
            local cost = GameItemCost.new()
            cost.src.idx, cost.src.num = GOLD, 7
            local counted = cost:GetCostItemsList()[0].name_count
            cost.src.item:Add(2)
            return counted, cost:GetCostItemsList()[0] == sword
            """,
        "coinsx7 True"
    )]
    [InlineData(
        """
            gold:_AddChild(sword)
            return gold:FindItemByIdx(SWORD).id, gold:FindItemByID(2).id, gold:GetItemByField(4).id,
              gold:FindAllItemByIdx(GOLD).Count, gold:GetAllItems().Count, gold:GetAllCost().Count
            """,
        "2 2 2 0 1 0"
    )]
    [InlineData(
        "QuestNotify.Instance:MarkQuestDoneByIdx(3) return QuestNotify.Instance:CheckQuestByIdx(3), QuestNotify.Instance:CheckQuestByIdx(4)",
        "True False"
    )]
    [InlineData(
        "return kinds:FindItemBaseIdx('sword'), kinds:GetItemsOfTypeSubclsAndRoleClass(-1, 11, 105).Count, kinds:GetFieldBySubClass(99)",
        "10501 1 1"
    )]
    [InlineData(
        "return bag:FindByField(4).id, bag:GetAItemOfSubClassRange(10, 12).id, bag:GetItemListBySubClsAndCls(-1, 0, 105).Count, bag:GetItemsOfSubClass(12).Count",
        "2 2 1 0"
    )]
    [InlineData(
        "return recipes:GetConfByDestItem(SWORD, 1).id, recipes:GetConfListBySrcItem(GOLD, 1).Count, recipes:GetAllTranformedItem(GOLD, 1)[0].name_count",
        "6 2 swordx2"
    )]
    public void A_script_gets_the_answer_to_its_query(string source, string expected)
    {
        // Run returns all values of the Lua return statement, and they are joined by spaces: true
        // followed by false becomes "True False".
        object?[] answers = ScriptMgr.Instance.env.Run(source, "case");
        Assert.Equal(expected, string.Join(' ', answers));
        // A query may give the right answer and still have logged an error on the way; that fails
        // too.
        Assert.Empty(log.Errors);
    }
}
