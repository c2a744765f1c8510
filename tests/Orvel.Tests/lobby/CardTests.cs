/*
 * Checks the lobby's small display widgets: what they write into their texts, switches and sliders
 * for a given record, and how they follow later changes. New builds a widget and its callback
 * fills in the parts the test reads; a Show method or SetUser then supplies the data. Tests of
 * live updates send records through Push, self.SetUser or ChatMgr instead and expect the widget to
 * change without being shown again. Player data, configuration and chat sit in shared objects, so
 * a test sets up what it needs there before it shows anything.
 */
namespace Orvel.Tests;

/// <summary>Cards of players, heroes, ranks and mails, lines of chat, and attributes line by line.</summary>
public class CardTests : LobbyParts
{
    [Fact]
    public void The_card_of_a_player_shows_level_strength_and_time_offline()
    {
        // Every mention of Text or Switcher has to give a new part, since the checks below read
        // different contents from each.
        var card = New<UIUserBtn>(c =>
            (c.ltxtName, c.ltxtLvl, c.ltxtCombat, c.ltxtOfflineTime, c.csOnline, c.csHave) = (
                Text,
                Text,
                Text,
                Text,
                Switcher,
                Switcher
            )
        );
        var user = new GameUser(new() { Id = 9 });
        user.mAttr.SetLvl(ATTR_UPGRADE_LEVEL, 12);
        card.ShowUser(user);
        // The record holds just an id, so the name is the fallback for a user without one.
        Assert.Equal("岚墨小子", card.ltxtName!.Text);
        Assert.Equal("Lv 12", card.ltxtLvl!.Text);
        Assert.Equal("0", card.ltxtCombat!.Text);
        Assert.Equal(0, card.csOnline!.nLastState);
        Assert.Equal(1, card.csHave!.nLastState);
        // Before the login variable exists the switch stays at 0. With it the card goes to 1 and
        // writes a time offline, where less than a minute reads as zero minutes.
        user.mVar.AddUpdate(new(new Entity.Variable { Idx = VARIABLE_USER_LOGIN, Stamp = 5 }), 0, false);
        card.ShowUser(user);
        Assert.Equal((1, "0分钟"), (card.csOnline.nLastState, card.ltxtOfflineTime!.Text));
        // A card that is used again for an empty place must not keep the last player's name or
        // level.
        card.ShowUser(null);
        Assert.Equal(("", "", 0), (card.ltxtName.Text, card.ltxtLvl.Text, card.csHave.nLastState));
    }

    [Fact]
    public void A_hero_card_follows_its_slot_in_the_line_up()
    {
        self.SetUser(
            new()
            {
                Id = 7,
                Role =
                {
                    new Entity.Role
                    {
                        Id = 71,
                        Pid = 7,
                        Cls = 105,
                    },
                    new Entity.Role
                    {
                        Id = 72,
                        Pid = 7,
                        Cls = 106,
                    },
                },
            }
        );
        var card = New<UIRoleBtn>(c => (c.csHave, c.csStar, c.ltxtLvl) = (Switcher, Switcher, Text));
        // This component does the following. The push below changes the card without another call
        // to show it.
        card.Node.Add<UIRoleBtnAutoUpdate>();
        card.ShowRoleByField(3);
        Assert.Equal((null, 0), (card.mRole, card.csHave!.nLastState));
        // The index is the start of the line-up segment plus the slot, here 3. Val32 carries the
        // class and Val64 the id of the hero, so the card goes from empty to hero 72.
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = VARIABLE_SEGMENT_ITEM_ARMED + 3,
                Val32 = 106,
                Val64 = 72,
            }
        );
        Assert.Equal((106, 1), (card.nClass, card.csHave.nLastState));
        // Showing a bare class leaves mRole null and the switch at 0, even though the player owns
        // hero 71 of that very class.
        card.ShowRoleClass(105);
        Assert.Equal((105, null, 0), (card.nClass, card.mRole, card.csHave.nLastState));
    }

    static Entity.Role Hero(int level) =>
        new()
        {
            Id = 71,
            Pid = 7,
            Cls = 105,
            Attr = { Level(level) },
        };

    /// <summary>
    /// Pid is the id of the hero from Hero, so an attribute pushed on its own finds its owner
    /// through it.
    /// </summary>
    static Entity.Attr Level(int level) =>
        new()
        {
            Id = 711,
            Pid = 71,
            Type = ATTR_UPGRADE_LEVEL,
            Lvl = level,
        };

    /// <summary>
    /// The flag is set after the component was added, so the node is switched off and on to enable
    /// it anew with the flag in place. ShowRole comes last, when the card is already listening.
    /// </summary>
    UIRoleBtn CardOfFirstHero()
    {
        self.SetUser(new() { Id = 7, Role = { Hero(1) } });
        var card = New<UIRoleBtn>(c => c.ltxtLvl = Text);
        card.Node.Add<UIRoleBtnAutoUpdate>().bUpdateOnAttrChange = true;
        card.Node.Active = false;
        card.Node.Active = true;
        card.ShowRole(self.lstRoles.At(0));
        return card;
    }

    /// <summary>
    /// A login replaces the whole user, a push just the one hero. In both cases a card that held on
    /// to the old hero would miss the levels that follow.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_hero_card_shows_the_levels_of_a_hero_who_was_sent_anew(bool byLogin)
    {
        UIRoleBtn card = CardOfFirstHero();
        // Levels run 2, 4, 6 for the hero and 3, 5, 7 for the attribute. Several rounds are needed
        // because the second renewal has to find a card that is tied to the result of the first.
        for (int level = 2; level < 8; level += 2)
        {
            if (byLogin)
                self.SetUser(new() { Id = 7, Role = { Hero(level) } });
            else
                Push(Hero(level));
            // A renewed hero gets a step before the check, while the level pushed next has to show
            // at once.
            engine.Step(0.1f);
            Assert.Equal($"{level}", card.ltxtLvl!.Text);
            Push(Level(level + 1));
            Assert.Equal($"{level + 1}", card.ltxtLvl.Text);
        }
        // Without a step in between, the level arrives while the card may still be tied to the
        // hero of the last round. It must end at 9 and not stop at 8.
        Push(Hero(8));
        Push(Level(9)); // in the same frame
        Assert.Equal("9", card.ltxtLvl!.Text);
    }

    [Fact]
    public void A_hero_card_goes_on_showing_a_preview_of_the_hero()
    {
        UIRoleBtn card = CardOfFirstHero();
        // The copy stands for the same hero but is another object. The automatic update must not
        // swap it for the one in the player's list, hence the check for the same reference.
        var preview = self.lstRoles.At(0)!.Clone();
        card.ShowRole(preview);
        engine.Step(0.1f);
        Assert.Same(preview, card.mRole);
    }

    /// <summary>
    /// Ranks 1 to 3 use states 0 to 2, and all later ones share state 3. Rank 0 means no rank: it
    /// shares that state too, but shows a dash.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "1")]
    [InlineData(3, 2, "3")]
    [InlineData(57, 3, "57")]
    [InlineData(0, 3, "-")]
    public void The_first_three_ranks_look_different(int rank, int state, string text)
    {
        var line = New<UIRankBtn>(l => (l.csRank, l.ltxtRankNum) = (Switcher, Text));
        line.ShowRankNum(rank);
        Assert.Equal((state, text), (line.csRank!.nLastState, line.ltxtRankNum!.Text));
    }

    [Fact]
    public void A_score_shows_its_grade_and_the_progress_to_the_next_one()
    {
        // The first line is a heading. The second maps rank type 7, the Idx of the records below,
        // to category 2, under which the two grades are filed.
        FillConfig(("RankType2SceneCate", "h\n7\t2"));
        ItemLevelPoint.Instance.SetConfig(
            new()
            {
                Item =
                {
                    new LPLevelRow
                    {
                        Cate = 2,
                        Point = 100,
                        Name = "clay",
                    },
                    new LPLevelRow
                    {
                        Cate = 2,
                        Point = 300,
                        Name = "jade",
                    },
                },
            }
        );
        var line = New<UIRankBtn>(l =>
            (l.ltxtScore, l.ltxtScore2, l.ltxtGrade, l.progScore2) = (Text, Text, Text, New<Slider>())
        );
        line.ShowRankItem(
            new(
                new Entity.Variable
                {
                    Idx = 7,
                    Val32 = 4,
                    Val64 = 150,
                }
            )
        );
        Assert.Equal("150", line.ltxtScore!.Text);
        Assert.Equal("150/300", line.ltxtScore2!.Text);
        Assert.Equal("clay", line.ltxtGrade!.Text);
        Assert.Equal(0.25f, line.progScore2!.Value); // 50 of the 200 points from clay to jade
        // 900 lies beyond the last grade, so there is no next one to measure against: the grade
        // stays at jade and the bar is full.
        line.ShowRankItem(
            new(
                new Entity.Variable
                {
                    Idx = 7,
                    Val32 = 1,
                    Val64 = 900,
                }
            )
        );
        Assert.Equal(("jade", 1f), (line.ltxtGrade.Text, line.progScore2.Value));
        // The list gets an item first, so that the count of zero below proves the clearing and not
        // a list that was empty all along.
        line.lstRewBtn = New<UIItemButtonList>(l => l.uilst = Rows<UIListItem>(row => row.Node.Add<UIItemButton>()));
        line.lstRewBtn.ShowItemList(new[] { NewItem(1, Gold) });
        line.ShowRankItem(null);
        Assert.Equal(("-", "", 0f), (line.ltxtScore.Text, line.ltxtGrade.Text, line.progScore2.Value));
        Assert.Equal(0, line.lstRewBtn.Count);
    }

    /// <summary>
    /// Items are 0 for none, 1 for waiting and 2 for taken. The joint switch is 0 for unread with
    /// items, 1 for read with items, 2 for a letter without items and 3 for an emptied one.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, 0, 2)]
    [InlineData(0, true, 0, 1, 0)]
    [InlineData(1, true, 1, 1, 1)]
    [InlineData(3, true, 1, 2, 3)]
    public void A_letter_shows_whether_it_was_read_and_emptied(int status, bool hasItems, int read, int items, int both)
    {
        // The empty title and the missing sender bring out the fallback texts, and the bar in the
        // body has to become a line break.
        var record = new Entity.Event
        {
            Id = 4,
            ArgStr = """{"title":"","body":"a|b"}""",
            Status = status,
            Createtime = 3600,
        };
        if (hasItems)
            record.Args.Add(new Entity.EventArg { Idx = Gold, Num = 5 });
        var letter = New<UIMailBtn>(l =>
            (l.ltxtTitle, l.ltxtContent, l.ltxtSender, l.csReadState, l.csRewState, l.csReadRewState) = (
                Text,
                Text,
                Text,
                Switcher,
                Switcher,
                Switcher
            )
        );
        letter.ShowMail(new(record));
        Assert.Equal(
            ("无", "a\nb", "岚墨官方"),
            (letter.ltxtTitle!.Text, letter.ltxtContent!.Text, letter.ltxtSender!.Text)
        );
        Assert.Equal(
            (read, items, both),
            (letter.csReadState!.nLastState, letter.csRewState!.nLastState, letter.csReadRewState!.nLastState)
        );
    }

    /// <summary>
    /// ePercent takes hundredths of a percent, so 1550 is 15.5% and 65, being 0.65, rounds to 0.7%.
    /// ePercentHundred takes whole percents. ePercentNoneFloat cuts the fraction off: 15.5 gives
    /// 15, not 16.
    /// </summary>
    [Theory]
    [InlineData(UIGameAttrLine.eMode.eDefault, 1550, "1550")]
    [InlineData(UIGameAttrLine.eMode.ePercent, 1550, "15.5%")]
    [InlineData(UIGameAttrLine.eMode.ePercent, 65, "0.7%")]
    [InlineData(UIGameAttrLine.eMode.ePercentHundred, 1550, "1550.0%")]
    [InlineData(UIGameAttrLine.eMode.ePercentNoneFloat, 1550, "15%")]
    public void Attributes_have_four_number_formats(UIGameAttrLine.eMode mode, int value, string expected) =>
        Assert.Equal(expected, New<UIGameAttrLine>(line => line.mMode = mode).Value2TextNum(value));

    [Fact]
    public void An_attribute_shows_its_gain_and_can_count_up_to_its_value()
    {
        var line = New<UIGameAttrLine>(l =>
            (l.ltxtAttrName, l.ltxtAttrNum, l.ltxtAttrNumAdd, l.mAnimateTime) = (Text, Text, Text, 0.25f)
        );
        string Gain(int gain)
        {
            line.ShowAttrAddValue(ATTR_ATK, 120, gain);
            return line.ltxtAttrNumAdd!.Text;
        }
        // No gain leaves the text empty, and -1 marks the top level, which is written in words
        // instead of as a number.
        Assert.Equal(["", "已满级", "+15"], [Gain(0), Gain(-1), Gain(15)]);
        line.mAddTextMode = UIGameAttrLine.eAddTextMode.eShowZero;
        Assert.Equal("+0", Gain(0));
        // Before a step has run the text already stands at 150, halfway from 100 to 200. The 20
        // steps of 0.03 make 0.6 seconds, well past the 0.25 of mAnimateTime.
        line.ShowAnimateAttrAddValue(ATTR_ATK, 100, 200);
        Assert.Equal("150", line.ltxtAttrNum!.Text);
        for (int i = 0; i < 20; i++)
            engine.Step(0.03f);
        Assert.Equal("200", line.ltxtAttrNum.Text);
        line.ShowAnimateAttrAddValue(ATTR_ATK, 100, 200);
        // A plain value has to stop the count that has just begun, or the steps below would carry
        // the text on to 200.
        line.ShowAttrValue(ATTR_ATK, 7);
        for (int i = 0; i < 20; i++)
            engine.Step(0.03f);
        Assert.Equal("7", line.ltxtAttrNum.Text);
        line.ShowAttr("nothing");
        Assert.Equal("", line.ltxtAttrNum.Text);
    }

    /// <summary>
    /// auto_duplicate makes a line for each attribute of the record, in order of type.
    /// fixed_duplicate makes one for each entry of lstAttrTypes, in that order, with 0 for what the
    /// record lacks. fixed_fill writes just into lines that exist already.
    /// </summary>
    [Theory]
    [InlineData(UIGameAttrLineList.eAttrListType.auto_duplicate, "10002=5 10003=6", "")]
    [InlineData(UIGameAttrLineList.eAttrListType.fixed_duplicate, "10003=6 10001=0", "10003=0 10001=0")]
    [InlineData(UIGameAttrLineList.eAttrListType.fixed_fill, "10003=6", "10003=0")]
    public void A_list_shows_the_attributes_of_a_record_in_three_ways(
        UIGameAttrLineList.eAttrListType type,
        string expected,
        string none
    )
    {
        var list = New<UIGameAttrLineList>(l =>
        {
            l.lstAttr = Rows<UIGameAttrLine>(line =>
                (line.ltxtAttrName, line.ltxtAttrNum) = (New<UITextLocalize>(line.Node), New<UITextLocalize>(line.Node))
            );
            l.eType = type;
            l.lstAttrTypes = [10003, 10001];
        });
        // With a single line there is room for the first type alone, so 10001 does not appear.
        if (type == UIGameAttrLineList.eAttrListType.fixed_fill)
            list.lstAttr!.Duplicate(1);
        // Turns each shown name back into its type number: the name of 10003 is found at index 2,
        // and 2 + 10001 = 10003. A name that is none of the three would come out as 10000.
        string Shown() =>
            string.Join(
                ' ',
                Enumerable
                    .Range(0, list.lstAttr!.ActiveCount)
                    .Select(i => (UIGameAttrLine)list.lstAttr.At(i)!)
                    .Select(line =>
                        $"{Array.FindIndex([10001, 10002, 10003], t => ItemDef.ItemAttrTypeToString(t) == line.ltxtAttrName!.Text) + 10001}={line.ltxtAttrNum!.Text}"
                    )
            );
        list.ShowAttr(
            new(
                new Entity.Attr
                {
                    Item =
                    {
                        new Entity.AttrItem { Type = 10003, Val = 6 },
                        new Entity.AttrItem { Type = 10002, Val = 5 },
                    },
                }
            )
        );
        Assert.Equal(expected, Shown());
        list.ShowAttr(null);
        Assert.Equal(none, Shown());
    }

    [Fact]
    public void A_chat_bubble_shows_the_last_words_of_its_player_for_a_while()
    {
        var bubble = New<UIUserChatAutoRefresher>(b => b.mChatLine = New<UIChatLine>(line => line.ltxtContent1 = Text));
        bubble.SetUser(new(new Entity.User { Id = 9 }));
        void Say(long who, string text) =>
            ChatMgr.Instance.NotifyChatUpdate(
                new(
                    new Entity.Event
                    {
                        ArgA = 1,
                        ArgB = 1,
                        ArgStr = $"sid={who};text={text}",
                    }
                )
            );
        // Words of another player must not open the bubble.
        Say(8, "no");
        Assert.False(bubble.mChatLine!.Node.Active);
        Say(9, "one");
        engine.Step(1);
        engine.Step(1);
        // The second line starts the time anew. The bubble is still there 4 seconds after "one",
        // which is 2 after "two", and goes one second later.
        Say(9, "two");
        engine.Step(1);
        engine.Step(1);
        Assert.Equal((true, "two"), (bubble.mChatLine.Node.Active, bubble.mChatLine.ltxtContent1!.Text));
        engine.Step(1);
        Assert.False(bubble.mChatLine.Node.Active);
    }

    [Fact]
    public void Each_corner_of_the_hall_shows_a_private_line_once()
    {
        GameContext.mCurGameMode = new Lobby(null) { uilobby = New<UILobby>() };
        UIList Corner() =>
            New<UIChatSmall>(corner => (corner.uilstChat, corner.arContentType) = (Rows<UIChatLine>(), [2])).uilstChat!;
        // Two corners, because a line that is taken by one must still reach the other.
        UIList[] corners = [Corner(), Corner()];
        void Expect(int lines) => Assert.Equal([lines, lines], corners.Select(corner => corner.ActiveCount));
        // ArgB matches the content type 2 that the corners ask for, and the speaker 9 is the
        // partner of the talk opened below.
        void Hear() =>
            ChatMgr.Instance.OnSetEvent(
                new()
                {
                    Event = new()
                    {
                        Idx = EVENT_CHAT,
                        ArgA = CHAT_CHANNEL_PERSONAL,
                        ArgB = 2,
                        Arg64 = 7,
                        ArgStr = "sid=9;text=hi",
                    },
                }
            );
        var talk = New<UIPrivateChat>();
        engine.Step(0.1f);
        talk.SetChatTarget(new(new Entity.User { Id = 9 }));
        Hear(); // the open talk marks it as read
        Expect(1);

        // With the talk closed nothing marks the next line as read. It joins the first one, which
        // the corners still show.
        talk.Node.Active = false;
        Hear();
        Expect(2);
        // Time alone empties the corners, whether a line was read or not.
        for (int second = 0; second < 6; second++)
            engine.Step(1);
        Expect(0);
        // Choosing the partner again after the lines have run out must not bring them back to the
        // corners.
        talk.SetChatTarget(talk.mUser);
        Expect(0);
    }

    [Fact]
    public void A_short_chat_line_sets_the_speaker_apart()
    {
        var line = New<UIChatLine>(line => line.ltxtNameContentSimple = Text);
        line.ShowChat(new(new Entity.Event { ArgA = 1, ArgStr = "sid=9;sname=Bo;text=hi" }));
        // Just the ending is compared, which leaves open how the name in front is dressed up.
        Assert.EndsWith(": hi", line.ltxtNameContentSimple!.Text);
    }

    [Fact]
    public void An_attribute_line_is_laid_out_after_its_gain_is_written()
    {
        var layout = New<LayoutSpy>();
        var line = New<UIGameAttrLine>(part => (part.ltxtAttrNumAdd, part.szAttrNum) = (layout.Label, layout));
        line.ShowAttrAddValue(ATTR_ATK, 120, 15);
        Assert.Equal("+15", layout.LaidOut);
    }

    /// <summary>
    /// Copies the label at the moment of layout. A layout that ran before the gain was written
    /// would leave an older text in LaidOut, and one that never ran would leave null.
    /// </summary>
    sealed class LayoutSpy : UIWidgetRepositioner
    {
        public UITextLocalize Label { get; } = Text;
        public string? LaidOut { get; private set; }

        public override void Reposition() => LaidOut = Label.Text;
    }
}
