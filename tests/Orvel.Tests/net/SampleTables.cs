/*
 * Builds in memory the configuration a test server runs on, so that no content files are needed.
 * Make first fills the protobuf messages for scenes, rewards and levels, then chains them with
 * small text tables onto a new StandIn.Tables. The text tables pass through Read, which joins its
 * lines with newlines for ServerTable.Read; the first line names the columns and tabs part the
 * cells. Rows refer to each other across tables by plain numbers, such as stage 1001 or item
 * 10501, so a number changed in one table must be changed in the others too.
 */
using Google.Protobuf;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>Just enough configuration for a lobby and three stages.</summary>
static class SampleTables
{
    /// <summary>
    /// Keeps no state: each call makes new messages and a new Tables, so what one test changes in
    /// its rows does not reach the next.
    /// </summary>
    public static StandIn.Tables Make()
    {
        // Only Idx is set on this row; its other fields keep the protobuf default, so its Cate is
        // 0 and it stays apart from the stages, whose Cate is 1. It also stands first despite its
        // high number, so the rows are not in ascending order of Idx.
        var scenes = new Config.SceneBase { Item = { new SceneBaseRow { Idx = 991000 } } };
        var rewards = new Config.ItemGroup();
        // Both bounds are included: stages 1001, 1002 and 1003 get Sn 1, 2 and 3. Each round adds
        // one scene row and four reward rows.
        for (int stage = 1001; stage <= 1003; stage++)
        {
            scenes.Item.Add(
                new SceneBaseRow
                {
                    Idx = stage,
                    Cate = 1,
                    Sn = stage - 1000,
                    Lvl = 1,
                    CostLeaveIdxA = ITEM_STRENGTH,
                    CostLeaveNumA = 6,
                }
            );
            // This row and the next share event and ArgA, so one event leads to two items: 200
            // gold and 100 experience.
            rewards.Item.Add(
                new ItemGroupRow
                {
                    Evt = EVENT_SCENE_PASS_0,
                    ArgA = stage,
                    ItemIdx = ITEM_GOLD,
                    ItemNumMin = 200,
                }
            );
            rewards.Item.Add(
                new ItemGroupRow
                {
                    Evt = EVENT_SCENE_PASS_0,
                    ArgA = stage,
                    ItemIdx = ITEM_EXP,
                    ItemNumMin = 100,
                }
            );
            // A separate event with a smaller amount, 80 gold where EVENT_SCENE_PASS_0 has 200,
            // and with no row for experience.
            rewards.Item.Add(
                new ItemGroupRow
                {
                    Evt = EVENT_SCENE_PASS_N,
                    ArgA = stage,
                    ItemIdx = ITEM_GOLD,
                    ItemNumMin = 80,
                }
            );
            // ArgA is the number of a variable here and not the stage itself: for stage 1002 it is
            // VARIABLE_SECTOR_LEVEL + 1002.
            rewards.Item.Add(
                new ItemGroupRow
                {
                    Evt = EVENT_VARIABLE_SET,
                    ArgA = VARIABLE_SECTOR_LEVEL + stage,
                    ItemIdx = ITEM_YUANBAO,
                    ItemNumMin = 20,
                }
            );
        }
        // Two rows for quest 110001, told apart by ArgB alone: 50 gold for 1 and 60 for 2. The
        // quest has its own row in the quest table below.
        rewards.Item.Add(
            new ItemGroupRow
            {
                Evt = EVENT_QUEST_PROG_C_SET,
                ArgA = 110001,
                ArgB = 1,
                ItemIdx = ITEM_GOLD,
                ItemNumMin = 50,
            }
        );
        rewards.Item.Add(
            new ItemGroupRow
            {
                Evt = EVENT_QUEST_PROG_C_SET,
                ArgA = 110001,
                ArgB = 2,
                ItemIdx = ITEM_GOLD,
                ItemNumMin = 60,
            }
        );

        var levels = new Config.UpgradeBase();
        // The ten rows share Idx and Type and differ in Lvl, which Id repeats. Exp is the same 80
        // in each, so sums are easy to foresee: three rows make 240.
        for (int lvl = 1; lvl <= 10; lvl++)
            levels.Item.Add(
                new UpgradeBaseRow
                {
                    Id = lvl,
                    Idx = 1001,
                    Type = ATTR_UPGRADE_LEVEL,
                    Lvl = lvl,
                    Exp = 80,
                }
            );

        // Hero 105 has three cells under four column names, so it has no joins_after, while 106
        // names stage 1001 there. RoleAttr is read from text like its neighbours but is added
        // under a config number, as the protobuf tables are. It has rows for levels 1 and 31 only,
        // with the second seven times the first.
        return new StandIn.Tables()
            .Add(Read("Hero", "cls\tgrade\tweapon\tjoins_after", "105\t1\t10501", "106\t2\t10601\t1001"))
            .Add(
                CFG_ROLE_ATTR,
                Read("RoleAttr", "idx\tlvl\tatk\tdef\thp", "1\t1\t100\t10\t1000", "1\t31\t700\t70\t7000")
            )
            .Add(Read("Letter", "evt\ttitle\titem_idx\titem_num", $"{EVENT_USER_CREATE}\tWelcome\t{ITEM_GOLD}\t50"))
            .Add(Read("GiftCode", "code\titem_idx\titem_num", $"KILNFIRE\t{ITEM_YUANBAO}\t30"))
            .Add(
                Read(
                    "Neighbour",
                    "idx\tname\tlvl\tcls\tis_here\tsays",
                    "0\t阿瓦\t3\t105\t1\tHello",
                    "1\t小满\t6\t106\t1\tHello",
                    "2\t老窑\t12\t105\t0\tHello"
                )
            )
            .Add(CFG_SCENE_BASE, scenes)
            .Add(CFG_ITEM_GROUP, rewards)
            .Add(CFG_UPGRADE_BASE, levels)
            .Add(
                CFG_SCENE_ATTR,
                new Config.SceneAttr
                {
                    Item =
                    {
                        new SceneAttrRow
                        {
                            // The same Cate as on the three stage rows above, which ties this row
                            // to them.
                            Cate = 1,
                            Type = 1,
                            MainRoleMax = 1,
                        },
                    },
                }
            )
            .Add(
                CFG_ITEM_BASE,
                new Config.ItemBase
                {
                    Item =
                    {
                        new ItemBaseRow { Idx = ITEM_GOLD },
                        new ItemBaseRow { Idx = ITEM_YUANBAO },
                        new ItemBaseRow { Idx = ITEM_EXP },
                        new ItemBaseRow { Idx = ITEM_STRENGTH, MaxRecover = 120 },
                        new ItemBaseRow { Idx = 10501, MaxStack = 1 },
                        new ItemBaseRow { Idx = 10601, MaxStack = 1 },
                    },
                }
            )
            .Add(
                CFG_QUEST_BASE,
                new Config.QuestBase
                {
                    Item =
                    {
                        new QuestBaseRow
                        {
                            // The text in ExtArg names the Cate of the stage rows, so it has to
                            // change along with them. Quests 110001 and 115001 carry no such
                            // condition.
                            Idx = 100001,
                            Type = 3,
                            ExtArg = "cate=1",
                        },
                        new QuestBaseRow
                        {
                            Idx = 100101,
                            Type = 13,
                            ExtArg = "cate=1",
                        },
                        new QuestBaseRow
                        {
                            Idx = 100102,
                            Type = 13,
                            ExtArg = "cate=1",
                        },
                        new QuestBaseRow { Idx = 110001, Type = 1 },
                        new QuestBaseRow
                        {
                            Idx = 115001,
                            Type = 15,
                            VariableSys = VARIABLE_SEGMENT_SYSTEM_STAMP_DAILY,
                        },
                    },
                }
            );
    }

    /// <summary>Reads a server table from lines like those of its file in content/server.</summary>
    static IMessage Read(string name, params string[] lines) => ServerTable.Read(name, string.Join('\n', lines));
}
