/*
 * Checks how line-ups are filled, sent, read back and cleaned of duplicate heroes, and how a
 * hero's attributes are summed. The constructor sets the number of places for each scene category
 * and pushes four heroes to user 7. A test then fills a team through PlayerHeroSkillAssignUtils,
 * or runs the Lua line-up scripts, and compares the requests from Sent with what a query returns.
 * Line-up records are kept in self.mHeroSkillAssignMgr by category and order.
 */
namespace Orvel.Tests;

/// <summary>Line-ups: who goes into a fight.</summary>
public class LineupTests : KnownUser
{
    /// <summary>
    /// Positions follow the order of the pushes in the constructor: 0 to 3 are the heroes with ids
    /// 20 to 23.
    /// </summary>
    GameRole Role(int i) => self.lstRoles.At(i)!;

    public LineupTests()
    {
        SceneConfMgr.Instance.mSceneAttrConf = new()
        {
            Item =
            {
                new SceneAttrRow
                {
                    // Category 1 has 3 main and 2 support places. Category 2 leaves both at 0 and
                    // serves as the case without places.
                    Cate = 1,
                    MainRoleMax = 3,
                    SupportRoleMax = 2,
                },
                new SceneAttrRow { Cate = 2 },
            },
        };
        // Heroes 20 and 21 share class 101, so a default line-up has to pass one of them over.
        foreach (var (id, cls) in new[] { (20, 101), (21, 101), (22, 102), (23, 103) })
            Push(
                new Entity.Role
                {
                    Id = id,
                    Pid = 7,
                    Cls = cls,
                }
            );
        self.mPackage.AddUpdateItem(NewItem(5, Sword), false);
        self.AutoSelectCurRole();
        // Called to throw away whatever the set-up has asked of the server, so that tests find
        // their own requests first.
        Sent();
    }

    [Fact]
    public void A_line_up_that_was_sent_reads_back_without_gaps()
    {
        // A friend's hero counts as a possible supporter once the friend, user 9, is in the friend
        // list; the event ties him to user 7.
        var friend = PlayerUtils.NewGameUserWithOneRole(105);
        friend.src!.Id = 9;
        self.mFriendManager.AddUpdateFriend(
            new()
            {
                usr = friend,
                evt = new()
                {
                    Pid = 7,
                    Arg64 = 9,
                    ArgA = 1,
                },
            },
            false
        );

        var team = PlayerHeroSkillAssignUtils.EmptyRoleSkillAssignBySceneCate(1, 0);
        team.SetMainRole(0, Role(0));
        team.SetMainRole(2, Role(2));
        // With 3 main places the highest index is 2, so this call is ignored and hero 23 does not
        // turn up in the request.
        team.SetMainRole(3, Role(3));
        team.SetSummonRole(0, PlayerUtils.NewGameRoleByCls(103)); // a trial role, which belongs to nobody
        team.SetSummonRole(1, friend.lstRoles.At(0));
        team.SetTechBall(0, self.mPackage.At(0));
        PlayerHeroSkillAssignUtils.SendHeroSkillAssign(team, true);
        // Num tells the kinds of places apart: 1 for main heroes, 4 for a friend's hero and 3 for
        // the tech item. The friend's hero is sent with his owner's user id, 9, and the trial role
        // is left out.
        Assert.Equal([(20L, 1), (22L, 1), (9L, 4), (5L, 3)], Sent()[0].Args.Select(arg => (arg.Id, arg.Num)));

        // No push is needed, as the client can read what it has just sent. The empty places are
        // closed up: hero 22 moves from main place 2 to 1, and the friend's hero from support
        // place 1 to 0.
        var read = PlayerHeroSkillAssignUtils.QueryRoleSkillAssignBySceneCate(self, 1, 0);
        Assert.Equal([Role(0), Role(2), null], read.arRoleMain);
        Assert.Equal([friend.lstRoles.At(0), null], read.arRoleSummon);
        Assert.Equal("ModeHeroSkillAssignQueryResult:(Main)101,102,-,(Summon)105,-,(Tech)10501,", read.ToString());
        // A line-up that was never sent reads as an empty result, not as null.
        Assert.True(PlayerHeroSkillAssignUtils.QueryRoleSkillAssignBySceneCate(self, 1, 1).IsEmpty());
    }

    [Fact]
    public void A_category_with_a_negative_number_of_slots_has_one_of_each()
    {
        SceneConfMgr.Instance.mSceneAttrConf!.Item[0].MainRoleMax = -1;
        SceneConfMgr.Instance.mSceneAttrConf.Item[0].SupportRoleMax = -5;
        // Both numbers are negative, yet each build logs one error, so two builds log two. The
        // second round shows that the error is not limited to the first time.
        for (int i = 0; i < 2; i++)
        {
            var team = PlayerHeroSkillAssignUtils.DefaultInitialRoleSkillAssign(self, 1);
            Assert.Equal((1, 1, 1), (team.arRoleMain.Length, team.arRoleSummon.Length, team.arTechBall.Length));
        }
        Assert.Equal(2, log.Errors.Count);
    }

    [Fact]
    public void No_hero_is_in_two_slots_of_a_line_up()
    {
        var team = PlayerHeroSkillAssignUtils.DefaultInitialRoleSkillAssign(self, 1);
        Assert.Equal([20L, 22L, 23L], team.arRoleMain.Select(role => role!.RoleID)); // each class once
        // Hero 22 stood in main place 1. Giving him a support place takes him out of there and
        // leaves null behind, without moving hero 23 up. The position lookups return the place's
        // index, or -1 for a hero who is not in that group.
        team.SetSummonRole(1, Role(2));
        Assert.Null(team.GetMainRole(1));
        Assert.Equal(1, team.GetPosBySummonRole(Role(2)));
        Assert.Equal(-1, team.GetPosByMainRole(Role(2)));
        Assert.Equal(0, team.GetPosByMainRole(Role(0)));
        var copy = team.Clone();
        copy.RemoveGameRole(Role(0));
        Assert.Equal(
            (false, 0),
            (team.IsMainRoleEmpty(), PlayerHeroSkillAssignUtils.DefaultInitialRoleSkillAssign(self, 2).MainRoleCount)
        );
    }

    [Fact]
    public void Practice_follows_the_story_as_far_as_it_has_places()
    {
        // Category 9 gets a single main place, so just the first hero of a longer line-up fits
        // into it.
        SceneConfMgr.Instance.mSceneAttrConf!.Item.Add(new SceneAttrRow { Cate = 9, MainRoleMax = 1 });
        var team = PlayerHeroSkillAssignUtils.DefaultInitialRoleSkillAssign(self, 1);
        PlayerHeroSkillAssignUtils.ApplyHeroSkillAssignToUser(self, team);
        // The path climbs from the folder of the built tests to the content folder, so it depends
        // on how deep the build output lies.
        string scripts = Path.Combine(AppContext.BaseDirectory, "../../../../../content/lua");
        foreach (string name in (string[])["a00_core", "c06_items", "c23_lineup"])
            Lua(File.ReadAllText(Path.Combine(scripts, name + ".lua")));
        // Places is a Lua table and starts at 1, while At counts from 0: this puts hero 22 into
        // the first place.
        Lua(
            """
            Id = {VAR_ROLE = 1}
            Lineup.Place(Category.Story, Lineup.Places(Category.Story)[1], Func.CurUser.lstRoles:At(2))
            """
        );
        // The story line-up was 20 22 23. Placing 22 first swaps him with 20, which gives 22 20
        // 23, and category 9 follows with the one hero it has room for.
        Assert.Equal(
            ["1: 22 20 23", "9: 22"],
            Sent()
                .Where(evt => evt.Idx == EVENT_ROLE_TEAM)
                .Select(evt => $"{evt.ArgA}: {string.Join(' ', evt.Args.Select(place => place.Id))}")
        );
    }

    /// <summary>
    /// The first word tells whether the array can still be read after nil was assigned, and it can
    /// in both cases. The second asks whether the copy has nobody left: without support places the
    /// three main heroes remain, without main places no one does.
    /// </summary>
    [Theory]
    [InlineData("arRoleSummon", "true false")]
    [InlineData("arRoleMain", "true true")]
    public void A_team_without_slots_has_nobody_in_them(string slots, string empty)
    {
        // SLOTS is replaced by the name of the array under test before the script runs.
        const string ask = """
            local team = PlayerHeroSkillAssignUtils.DefaultInitialRoleSkillAssign(ScriptInterface.UserFunc.CurUser, 1)
            team.SLOTS = nil
            local copy = team:Clone()
            return tostring(team.SLOTS ~= nil) .. ' ' .. tostring(copy:IsMainRoleEmpty() and copy:IsEmpty())
            """;
        Assert.True(ScriptMgr.Instance.ScriptDoString(ask.Replace("SLOTS", slots), out object? answer));
        Assert.Equal(empty, answer);
    }

    [Fact]
    public void Records_of_line_ups_are_replaced_by_category_and_order()
    {
        // Records 1 and 3 share category 1 and order 2, so 3 takes over the position of 1 and the
        // list reads 3, 2.
        foreach (var (id, order, stamp) in new[] { (1, 2, 500), (2, 0, 900), (3, 2, 700) })
            Push(
                new Entity.Event
                {
                    Id = id,
                    Pid = 7,
                    Idx = EVENT_ROLE_TEAM,
                    ArgA = 1,
                    ArgB = order,
                    Stamp = stamp,
                }
            );
        Assert.Equal(
            [3, 2],
            Enumerable.Range(0, self.mHeroSkillAssignMgr.Count).Select(i => self.mHeroSkillAssignMgr.At(i)!.src.Id)
        );
        // Asking for line-up 1 finds the record whose ArgB is 2, so the number asked for is not
        // ArgB itself. The stamp lookup returns 900, from the other record of the category,
        // although this line-up carries 700. Line-up events are not kept in mUserEventMgr as well.
        var second = PlayerHeroSkillAssignUtils.QueryRoleSkillAssignBySceneCate(self, 1, 1);
        Assert.Equal(
            (700, 900, 0),
            (second.nStamp, PlayerHeroSkillAssignUtils.GetHeroSkillAssignStamp(self, second), self.mUserEventMgr.Count)
        );
    }

    [Fact]
    public void A_hero_fights_with_his_own_and_the_users_attributes()
    {
        self.mAttr.AddUpdate(
            new(
                new()
                {
                    Type = ATTR_TOTAL,
                    Item =
                    {
                        new Entity.AttrItem { Type = ATTR_HP, Val = 5 },
                    },
                }
            ),
            false,
            0
        );
        Role(0).SetMainAttr(new() { lvl = 3, hp = 100 });
        // The user's 5 hp are added to the hero's 100, while the level of 3 is the hero's. Without
        // a hero there is no sum, and the type stays 0.
        var sum = PlayerUtils.CalculateAttrByHeroAssign(null, Role(0));
        Assert.Equal(100 + 5, sum.attrTotal.hp);
        Assert.Equal(ATTR_TOTAL, sum.attrTotal.type);
        Assert.Equal(3, sum.attrTotal.lvl);
        Assert.Equal(0, PlayerUtils.CalculateAttrByHeroAssign(null, null).attrTotal.type);
    }
}
