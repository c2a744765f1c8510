/*
 * Plays through purchases, upgrades, mail, chat, friends and ranks, and checks prices, effects and
 * the players that the server invents. Game events go out through GameSend and are followed by
 * Frames; mail, gift codes and ranks go over HTTP through Ask. The client's login data is only as
 * new as the last login, so tests call User to log in again before they count items. Ear collects
 * what the server sends unasked.
 */
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>Purchases, upgrades, mail, and the neighbours whom the stand-in server makes up.</summary>
public class NeighbourTests : OnlineClient
{
    /// <summary>
    /// The lowest id among the neighbours that these tests expect.
    /// </summary>
    const long Awa = 6000001;

    SetEventRes Ask(string path) => ProtoUtils.ParseReply<SetEventRes>(Get("http://127.0.0.1" + path));

    /// <summary>
    /// Logs in again each time, because login holds the player as he was at that moment and later
    /// requests do not show in it.
    /// </summary>
    Entity.User User()
    {
        LogIn();
        return login!.User;
    }

    /// <summary>
    /// Adds up all stacks of the kind and gives 0 when there is none.
    /// </summary>
    static long Count(Entity.User user, int kind) => user.Item.Where(item => item.Idx == kind).Sum(item => item.Num);

    [Fact]
    public void Purchases_uses_and_upgrades_have_their_price_and_their_effect()
    {
        server
            .Options.Tables.Add(
                CFG_ITEM_MALL,
                new Config.ItemMall
                {
                    Item =
                    {
                        new ItemMallRow
                        {
                            // One piece of 50001 costs 30 gold. Purchases are counted in variable
                            // 1000, at most two a day.
                            Id = 1,
                            Num = 1,
                            SrcIdx = ITEM_GOLD,
                            SrcNum = 30,
                            DstIdx = 50001,
                            DstNum = 1,
                            VarIdx = 1000,
                            VarNum = 2,
                        },
                    },
                }
            )
            .Add(
                CFG_UPGRADE_BASE,
                new Config.UpgradeBase
                {
                    Item =
                    {
                        new UpgradeBaseRow
                        {
                            // Leads from level 1 to the next for 20 gold, so it fits only a weapon
                            // that is still at level 1.
                            Id = 9,
                            Idx = 10501,
                            Type = ATTR_UPGRADE_LEVEL,
                            Lvl = 1,
                            CostFixIdxA = ITEM_GOLD,
                            CostFixNumA = 20,
                        },
                    },
                }
            )
            .Add(CFG_ATTR_GROUP, Attack((1, 0), (5, 60)))
            .Add(
                CFG_ITEM_GROUP,
                new Config.ItemGroup
                {
                    Item =
                    {
                        new ItemGroupRow
                        {
                            // Using one 50001 gives three ITEM_YUANBAO.
                            Evt = EVENT_ITEM_USE,
                            ArgA = 50001,
                            ItemIdx = ITEM_YUANBAO,
                            ItemNumMin = 3,
                        },
                    },
                }
            );
        long weapon = User().Item.Single(item => item.Idx == 10501).Id;

        // Two pieces take 60 of the 100 gold. The 40 left would pay for a third, so only the daily
        // limit can stop it. Likewise 20 gold remain after the first upgrade, so the second fails
        // on the level and not on the cost.
        GameSend.SendEvent2(EVENT_ITEM_BUY, 1, 2);
        GameSend.SendEvent2(EVENT_ITEM_BUY, 1, 1); // one more than a day allows
        GameSend.SendEvent2(EVENT_ITEM_USE, 50001, 1);
        GameSend.SendItemUpgrade(weapon, 9, 0);
        GameSend.SendItemUpgrade(weapon, 9, 0); // the weapon has left the level that this starts from
        Frames(1);

        var user = User();
        Assert.Equal(100 - 60 - 20, Count(user, ITEM_GOLD));
        Assert.Equal(2 - 1, Count(user, 50001));
        Assert.Equal(3, Count(user, ITEM_YUANBAO));
        // Level 2 is one of the four steps from 1 to 5, so it gets 60 * 1 / 4 = 15.
        Assert.Equal(100 + 15, AttackOfFirstHero()); // the weapon's level 2 lies between 0 at level 1 and 60 at level 5

        // A weapon that was upgraded by an older table gets the values of the new one.
        server.Options.Tables.Add(CFG_ATTR_GROUP, Attack((1, 5), (2, 40), (3, 50)));
        LogIn();
        // Level 2 now has a row of its own, so its 40 is taken as it stands.
        Assert.Equal(100 + 40, AttackOfFirstHero());

        // Reads the total from the last login. Single also fails the test if the total or its
        // attack value is missing or appears twice.
        int AttackOfFirstHero() =>
            login!
                .User.Role[0]
                .Attr.Single(attr => attr.Type == ATTR_TOTAL)
                .Item.Single(item => item.Type == ATTR_ATK)
                .Val;
    }

    /// <summary>What the first hero's weapon adds at these levels.</summary>
    static Config.AttrGroup Attack(params (int Lvl, int Val)[] levels) =>
        new()
        {
            Item =
            {
                levels.Select(level => new AttrGroupRow
                {
                    Idx = 10501,
                    Type = ATTR_UPGRADE_LEVEL,
                    Lvl = level.Lvl,
                    Attr = ATTR_ATK,
                    AttrValMin = level.Val,
                }),
            },
        };

    sealed class Ear : SetEventNotifier.Listener, GetAnyNotifier.Listener
    {
        public readonly List<Entity.Event> Heard = [];
        public readonly List<Entity.Event> Relations = [];

        public void OnSetEvent(SetEventRes res) => Heard.Add(res.Event);

        public void OnRecvGetAny(GetAnyRes msg)
        {
            // Other record types arrive by the same message, and their bytes must not be parsed as
            // events.
            if (msg.Type == OBJECT_EVENT)
                Relations.AddRange(msg.Item.Select(any => Entity.Event.Parser.ParseFrom(any.Data)));
        }
    }

    [Fact]
    public void Chat_lines_carry_their_real_sender_and_neighbours_answer()
    {
        LogIn();
        var ear = new Ear();
        SetEventNotifier.AddListener(ear);
        // The line claims to come from player 1 at level 99. The server has to replace both with
        // the real values.
        GameSend.SendEventPack(
            new()
            {
                Event = new()
                {
                    Idx = EVENT_CHAT,
                    ArgA = 1,
                    ArgB = 1,
                    ArgStr = "text=hello;sid=1;slvl=99",
                },
            }
        );
        Frames(1);
        SetEventNotifier.RemoveListener(ear);

        // The first event, with Oper 0, answers the request. The two with Oper 1 are the line
        // itself as it is passed on and a neighbour's reply.
        Assert.Equal([0, 1, 1], ear.Heard.Select(line => line.Oper));
        var said = new FunctionParamSet(ear.Heard[1].ArgStr);
        Assert.Equal(("hello", UserFunc.CurUserID, 1), (said.GetS("text"), said.GetL("sid", 0), said.GetI("slvl", 0)));
        // Both ends are included, so the sender may be any id from 6000001 to 6000021.
        Assert.InRange(new FunctionParamSet(ear.Heard[2].ArgStr).GetL("sid", 0), Awa, Awa + 20);
    }

    [Fact]
    public void Neighbours_become_friends_and_stay_so_after_the_next_login()
    {
        LogIn();
        GameSend.SendEvent64(EVENT_BUDDY_ADD, 0, 0, Awa);
        Frames(1);
        var ear = new Ear();
        // Added only now, so that what it hears comes with the second login and not from the
        // request to become friends.
        GetAnyNotifier.AddListener(ear);
        LogIn();
        GetAnyNotifier.RemoveListener(ear);
        // Entries that are still being added are passed over; exactly one other must remain.
        var friend = Assert.Single(ear.Relations, relation => relation.ArgA != BUDDY_STATUS_ADDING);
        Assert.Equal((BUDDY_STATUS_NORMAL, Awa), (friend.ArgA, friend.Arg64));
        // Friendships reach the client as separate records, so the player's own event list must
        // hold nothing but teams.
        Assert.DoesNotContain(login!.User.Evt, evt => evt.Idx != EVENT_ROLE_TEAM);
    }

    [Fact]
    public void A_neighbour_whose_heroes_are_taken_out_of_the_table_is_still_shown_with_his_own()
    {
        LogIn();
        // The new table has only class 107, so the neighbour's class 105 can no longer be looked
        // up in it.
        server.Options.Tables.Add(ServerTable.Read("Hero", "cls\tgrade\tweapon\n107\t2\t10701"));
        // Id 5 belongs to nobody and must be left out of the answer, so a single entry is expected
        // for two ids.
        var brief = ProtoUtils.ParseReply<GetAnyRes>(Get($"http://127.0.0.1/v1/user/brief?id={Awa},5&server=1"));
        var awa = Entity.User.Parser.ParseFrom(Assert.Single(brief.Item).Data);
        Assert.Equal((Awa, 105), (awa.Id, awa.Role[0].Cls));
    }

    [Fact]
    public void Mail_gives_its_gifts_once()
    {
        LogIn();
        long me = UserFunc.CurUserID;
        // The list of mails comes serialized inside ArgStr. Only the mail with Args carries gifts,
        // and exactly one is expected.
        var mail = Assert.Single(
            ProtoUtils.ParseReply<Entity.EventContainer>(Ask($"/v1/mail?uid={me}&server=1").Event.ArgStr).Item,
            mail => mail.Args.Count > 0
        );
        // A mail whose gifts have not been taken cannot be deleted; the same request succeeds
        // further down, after the extraction.
        Assert.Equal(RC_COMMON_INVALID_STATUS, Ask($"/v1/mail/delete?id={mail.Id}&pid=0&uid={me}").Code);
        Assert.Equal(RC_EVENT_INVALID, Ask($"/v1/mail/read?id=5&pid=0&uid={me}").Code);
        // Taken twice on purpose: 100 + 50 gold shows that the second attempt added nothing.
        for (int i = 0; i < 2; i++)
            Ask($"/v1/mail/extract?id={mail.Id}&pid=0&uid={me}");
        Assert.Equal(100 + 50, Count(User(), ITEM_GOLD));
        Ask($"/v1/mail/delete?id={mail.Id}&pid=0&uid={me}");
        Assert.DoesNotContain(
            ProtoUtils.ParseReply<Entity.EventContainer>(Ask($"/v1/mail?uid={me}&server=1").Event.ArgStr).Item,
            left => left.Id == mail.Id
        );
    }

    [Fact]
    public void A_gift_code_counts_once_however_it_is_written()
    {
        LogIn();
        int Use(string code) => Ask($"/v1/cdkey/use?cdkey={code}&uid={UserFunc.CurUserID}").Code;
        Assert.Equal(
            [RC_CDKEY_INVALID_CDKEY, RC_OK, RC_CDKEY_USED],
            [Use("KILN"), Use("kilnfire%20"), Use("KILNFIRE")]
        );
        Assert.Equal(30, Count(User(), ITEM_YUANBAO));
    }

    [Fact]
    public void The_ranks_list_the_neighbours_and_the_player()
    {
        LogIn();
        var list = Ask($"/v1/rank?type={RANK_NORMAL_LVL}&top=3&reverse=1&server=1").Event.Variable;
        Assert.Equal([(1, 12L), (2, 6L), (3, 3L)], list.Select(place => (place.Val32, place.Val64)));
        Assert.Equal(
            4,
            Ask($"/v1/rank/user?uid={UserFunc.CurUserID}&type={RANK_NORMAL_LVL}").Event.Variable.Single().Val32
        );
        Assert.Equal(4, Ask($"/v1/rank/count?type={RANK_NORMAL_LVL}").Event.ArgB);
    }
}
