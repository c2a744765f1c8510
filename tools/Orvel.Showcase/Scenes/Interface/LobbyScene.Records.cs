/*
 * Fills the config managers and the current user with made-up records, so that the widgets can
 * look up their data there. MakeTables writes items, rewards and one quest; MakePlayer writes a
 * user who owns some of each item and is partway through that quest. The ids tie the two together,
 * and UserSelf.Cur has to exist before MakePlayer runs.
 */
namespace Orvel.Showcase;

// The tables and the player that a server would have sent.
static partial class LobbyScene
{
    static void MakeTables()
    {
        var table = new Config.ItemBase();
        foreach ((int idx, string name, string icon, int quality) in items)
            table.Item.Add(
                new Config.ItemBase.Types.Item
                {
                    Idx = idx,
                    Name = name,
                    Icon = "Item/" + icon,
                    Quality = quality,
                    MaxRecover = 120,
                }
            );
        ItemBaseConf.Instance.SetConf(table);
        var rewards = new Config.ItemGroup();
        // Gives six rows: steps 1 to 3 put 5, 10 and 15 into ArgB and 40, 80 and 120 into the
        // amount, once for gold and once for clay.
        for (int step = 1; step <= 3; step++)
            foreach (int item in (int[])[Gold, Clay])
                rewards.Item.Add(
                    new Config.ItemGroup.Types.Item
                    {
                        Evt = Codes.EVENT_QUEST_PROG_C_SET,
                        ArgA = 1,
                        ArgB = step * 5,
                        ItemIdx = item,
                        ItemNumMin = step * 40,
                    }
                );
        ItemGroupConf.Instance.SetGroupConf(rewards);
        QuestConfMgr.Instance.mQuestBaseConf = new()
        {
            Item =
            {
                new Config.QuestBase.Types.Item
                {
                    Idx = 1,
                    Name = "添柴",
                    Brief = "在窑场打赢十场",
                },
            },
        };
    }

    static void MakePlayer()
    {
        var user = new Entity.User { Id = 7, Name = Google.Protobuf.ByteString.CopyFromUtf8("阿燧") };
        const long Fortune = 12_345_678;
        // The remainder gives fixed counts: 94 jade, 27 energy, 37 clay, 38 glaze and 46 cake. The
        // lobby's costs and fragment bar build on these, so a changed id shifts what they show.
        foreach ((int idx, _, _, _) in items)
            user.Item.Add(
                new Entity.Item
                {
                    Id = idx,
                    Idx = idx,
                    Num = idx == Gold ? Fortune : idx % 97,
                }
            );
        // Idx 1 is the quest from MakeTables, and ProgC equals the ArgB of the first reward step.
        user.Quest.Add(
            new Entity.Quest
            {
                Id = 1,
                Idx = 1,
                ProgS = 7,
                ProgC = 5,
            }
        );
        user.Attr.Add(new Entity.Attr { Type = Codes.ATTR_UPGRADE_LEVEL, Lvl = 12 });
        user.Variable.Add(
            new Entity.Variable
            {
                Id = 1,
                Idx = Codes.VARIABLE_USER_LOGIN,
                Stamp = 1000,
            }
        );
        user.Variable.Add(
            new Entity.Variable
            {
                Id = 2,
                Idx = Codes.VARIABLE_USER_LOGOUT,
                Stamp = 8200,
            }
        );
        UserSelf.Cur!.SetUser(user);
    }
}
